#include "tools/content/PlacementRules.h"

#include "engine/base/CodeName.h"
#include "engine/base/Text.h"
#include "engine/base/TypeRegistry.h"
#include "engine/host/Engine.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

using namespace Kwex::Tamber;
using Names = std::set<std::string, std::less<>>;

struct Placed {
    std::set<const Type*> Components;
    std::set<MaterialType> Effects;
};

void Note(const SceneObject& object, Placed& placed)
{
    for (const Ref<Component>& component : object.Components())
        placed.Components.insert(&component->Description());
    for (const auto& layer : object.FindAll<VoraFxMaterialLayer>())
        for (const ImageMaterialSetup& effect : layer->ImageMaterialSetupList)
            placed.Effects.insert(effect.MaterialSetup.MaterialType);
}

/// Classes as code names them, without their namespaces.
Names ListInCode(const ContentChecker& checker, std::string_view hint, const std::string& pattern)
{
    Names names;
    checker.ForEachInCode(hint, pattern, [&](const std::string& found, const std::string&) {
        for (const std::string_view name : Split(found, ','))
            names.emplace(Trim(name.substr(name.rfind(':') + 1)));
    });
    return names;
}

/// One that a used class derives from is used as well. The tests' own are nobody's business.
void ListUnusedComponents(ContentChecker& checker, const Placed& placed)
{
    const Names listed = ListInCode(checker, "LIST_TYPE(", R"(LIST_TYPE\(([^)]+)\))");
    const Names added = ListInCode(checker, "Add", R"(Add\w*<([\w:]+)>)");
    std::set<const Type*> used;
    std::vector<const Type*> own;
    for (const Type* const type : Engine::Current().Types.All()) {
        if (!type->Is(TypeOf<Component>()))
            continue;
        const std::string name = ShortCodeNameOf(*type->Id);
        if (type->Create && listed.contains(name))
            own.push_back(type);
        if (placed.Components.contains(type) || added.contains(name))
            for (const TypeBase& base : type->Bases)
                used.insert(base.Base);
    }
    for (const Type* const type : own)
        if (!used.contains(type))
            checker.Unused.emplace_back(type->ShortName());
}

void ListUnusedEffects(ContentChecker& checker, const Placed& placed)
{
    for (const MaterialSetup& effect : VoraFxMaterialsConfig::Load()->MaterialSetupList)
        if (!placed.Effects.contains(effect.MaterialType))
            checker.Unused.push_back(fmt::format("effects/materials.json#{}", NameOf(effect.MaterialType)));
}

} // namespace

void AddPlacementRules(ContentChecker& checker)
{
    const auto placed = std::make_shared<Placed>();
    checker.ObjectRules.emplace_back([&checker, placed](SceneObject& object) {
        if (!checker.IsOfTests)
            Note(object, *placed);
    });
    checker.ClosingRules.emplace_back([placed](ContentChecker& closing) {
        ListUnusedComponents(closing, *placed);
        ListUnusedEffects(closing, *placed);
    });
}

} // namespace Orbis
