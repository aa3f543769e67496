#include "game/services/skins/SkinCollection.h"

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void SkinCollection::Describe(TypeBuilder<SkinCollection>& type)
{
    type.Name("Kwex.Valdor.SkinCollection");
    type.Member("Skins", &SkinCollection::Skins);
    type.Member("Override", &SkinCollection::Override);
    type.Member("OverrideId", &SkinCollection::OverrideId);
    type.Member("RandomId", &SkinCollection::RandomId);
}

Ref<SkinDefinition> SkinCollection::GetByNumber(int number) const
{
    if (const auto* const found = FindSingle(Skins, [&](const Ref<SkinDefinition>& skin) { return skin->Number == number; }))
        return *found;

    const Ref<SkinDefinition> standIn = GetByIndexOnlyIfYouDontHaveAnNumber(number);
    Tamber::Log::E(this,
        InvalidOperationError(
            fmt::format("SkinCollection: Number {} not found. Using {} - {}", number, standIn->Number, standIn->InternalName)));
    return standIn;
}

Ref<SkinDefinition> SkinCollection::GetByIndexOnlyIfYouDontHaveAnNumber(int index) const
{
    if (Skins.empty())
        throw InvalidOperationError("SkinCollection: there are no skins.");
    if (index > Count())
        Tamber::Log::I(this, fmt::format("SkinCollection: asked for index ({}) above count ({}).", index, Count()));
    return Skins[static_cast<std::size_t>(index) % Skins.size()];
}

std::vector<Ref<SkinDefinition>> SkinCollection::GetByRarity(CharacterSkinRarity rarity) const
{
    return Where(Skins, [&](const Ref<SkinDefinition>& skin) { return skin->Rarity == rarity; });
}

Ref<SkinDefinition> SkinCollection::GetRandom() const
{
    return GetByIndexOnlyIfYouDontHaveAnNumber(Random::Range(0, Count()));
}

void SkinCollection::UpdateSkinCollection(const CharacterSkinList& skinList)
{
    for (const Ref<CharacterSkin>& skin : skinList.List) {
        const Ref<SkinDefinition> definition = GetByNumber(skin->Custom->SkinId);
        if (definition->Number == skin->Custom->SkinId) // a stand-in keeps its own id and rarity
            definition->UpdateSkin(*skin);
    }
}

} // namespace Kwex::Valdor
