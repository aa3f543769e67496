#include "tools/content/DesignRules.h"

#include "engine/graphics/Sprite.h"
#include "framework/design/elements/DsControl.h"
#include "framework/design/elements/SolidStyle.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "framework/design/presets/DesignSystemManager.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

#include <regex>

namespace Kwex::Tamber {

namespace {

using Names = std::vector<std::string>;

/// What the files offer to `ChangeTo`.
struct Offers {
    std::set<std::string> Anywhere;
    /// By "Class.Member": for each object where that member leads to a changer, helper or control, its path and its names.
    std::multimap<std::string, std::pair<std::string, Names>> ByMember;
};

std::optional<Names> NamesOf(const Shared* component)
{
    if (const auto* const changer = dynamic_cast<const DsLayoutChanger*>(component))
        return changer->GetLayoutNameList();
    if (const auto* const helper = dynamic_cast<const DsLayoutHelper*>(component))
        return helper->GetPresetsList();
    if (const auto* const control = dynamic_cast<const DsControl*>(component))
        return control->GetPresetsList();
    return std::nullopt;
}

void NoteOffers(Component& component, Offers& offers)
{
    if (const std::optional<Names> own = NamesOf(&component))
        offers.Anywhere.insert(own->begin(), own->end());
    for (const TypeMember& member : component.Description().Members) {
        if (member.ValueType().Kind != TypeKind::Reference)
            continue;
        if (const std::optional<Names> names = NamesOf(member.ValueType().GetTarget(member.In(dynamic_cast<void*>(&component)))))
            offers.ByMember.insert(
                {fmt::format("{}.{}", member.DeclaredBy->ShortName(), member.Name), {component.Owner().Path(), *names}});
    }
}

template <class Record, class Parameters>
void CheckId(const Type& type, const void* value)
{
    if (&type != &TypeOf<Record>())
        return;
    const std::string& id = static_cast<const Record*>(value)->SelectedId;
    if (!id.empty() && !DesignSystemManager::Current().HasPreset<Parameters>(id))
        throw NotFoundError(fmt::format("the theme has no preset \"{}\" for a {}", id, type.ShortName()));
}

void CheckRecords(const Type& type, void* value)
{
    CheckId<DsColorComponent, ColorComponentParameters>(type, value);
    CheckId<DsSolidComponent, SolidComponentParameters>(type, value);
    CheckId<DsTextComponent, TextComponentParameters>(type, value);
    CheckId<DsImageComponent, ImageComponentParameters>(type, value);
    if (&type == &TypeOf<DsImageComponent>())
        static_cast<const DsImageComponent*>(value)->GetSprite(); // reports a key that leads nowhere
    for (const TypeMember& member : type.Members)
        CheckRecords(member.ValueType(), member.In(value));
    if (type.Kind == TypeKind::List || type.Kind == TypeKind::Optional)
        for (std::size_t i = 0; i < type.Count(value); i++)
            CheckRecords(type.Element(), type.At(value, i));
}

void CheckChanger(const DsLayoutChanger& changer)
{
    if (!changer.HasLayoutName(changer.LayoutName))
        throw NotFoundError(fmt::format("its LayoutName \"{}\" is none of its layouts", changer.LayoutName));
    for (const ObjectParameter& entry : changer.ConfigParameterList.front().ObjectParameterList) {
        const ObjectRef<DsLayoutChanger> nearest = entry.Obj ? entry.Obj->FindAbove<DsLayoutChanger>() : nullptr;
        if (nearest && nearest.Get() != &changer && &nearest->Owner() != entry.Obj.Get())
            throw NotFoundError(
                fmt::format("its layouts never reach \"{}\", which belongs to another changer", entry.Obj->Path()));
    }
}

void CheckComponent(Component& component)
{
    CheckRecords(component.Description(), dynamic_cast<void*>(&component));
    if (const auto* const changer = dynamic_cast<const DsLayoutChanger*>(&component))
        CheckChanger(*changer);
    if (const auto* const control = dynamic_cast<const DsControl*>(&component))
        control->CheckPresets();
}

/// `Tag->ChangeTo(isReady ? "Ready" : "Waiting")` in Card.cpp asks both names of whatever the files give a Card as its Tag.
/// Where the receiver is no such member, some file must have the names.
void CheckCall(ContentChecker& checker, const Offers& offers, const std::string& call, const std::string& place)
{
    static const std::regex Quoted(R"re((?:[(?:]) *"([^"]+)")re");
    const std::string owner = std::filesystem::path(place.substr(0, place.rfind(':'))).stem();
    const auto [first, last] = offers.ByMember.equal_range(owner + "." + call.substr(0, call.find_first_of("-.")));
    for (std::sregex_iterator match(call.begin(), call.end(), Quoted); match != std::sregex_iterator(); ++match) {
        const std::string name = (*match)[1];
        if (first == last && !offers.Anywhere.contains(name))
            checker.Mistakes.insert(fmt::format("{}: no file has a layout or preset \"{}\"", place, name));
        for (auto offer = first; offer != last; ++offer)
            if (!Contains(offer->second.second, name))
                checker.Mistakes.insert(
                    fmt::format("{}: no layout or preset \"{}\" for \"{}\"", place, name, offer->second.first));
    }
}

void CheckCode(ContentChecker& checker, const Offers& offers)
{
    checker.ForEachInCode("ChangeTo(", R"((\w*(?:->|\.)ChangeTo\([^;]*))",
        [&](const std::string& call, const std::string& place) { CheckCall(checker, offers, call, place); });
    const auto demand = [&](std::string_view hint, const std::string& pattern, bool (*exists)(const std::string&)) {
        checker.ForEachInCode(hint, pattern, [&](const std::string& name, const std::string& place) {
            if (!exists(name))
                checker.Mistakes.insert(fmt::format("{}: the theme has no \"{}\"", place, name));
        });
    };
    demand("SetStyle(", R"re(SetStyle\("([^"]+)"\))re",
        [](const std::string& style) { return SolidStyle::Find(style).has_value(); });
    demand("DsColorComponent::", R"re(DsColorComponent::(?:Named|OfPreset)\("([^"]+)"\))re", [](const std::string& name) {
        return DesignSystemManager::Current().HasPreset<ColorComponentParameters>(name) || Colour::Parse(name);
    });
}

} // namespace

void AddDesignRules(ContentChecker& checker)
{
    const auto offers = std::make_shared<Offers>();
    checker.ObjectRules.push_back([offers](SceneObject& object) {
        for (const Ref<Component>& component : object.Components())
            NoteOffers(*component, *offers);
        for (const Ref<Component>& component : object.Components())
            CheckComponent(*component);
    });
    checker.ClosingRules.push_back([offers](ContentChecker& done) { CheckCode(done, *offers); });
}

} // namespace Kwex::Tamber
