#include "game/pawns/looks/PawnVfxConfigManager.h"

#include "engine/base/Errors.h"
#include "engine/base/Lists.h"

#include <fmt/format.h>

#include <set>

namespace Kwex::Valdor {

void PawnVfxConfig::Describe(TypeBuilder<PawnVfxConfig>& type)
{
    type.Name("Kwex.Valdor.PawnVfxConfig");
    type.Required("Reference", &PawnVfxConfig::Reference);
    type.Required("Vfx", &PawnVfxConfig::Vfx);
}

void PawnVfxConfigManager::Describe(TypeBuilder<PawnVfxConfigManager>& type)
{
    type.Name("Kwex.Valdor.PawnVfxConfigManager");
    type.Member("CharacterAnimations", &PawnVfxConfigManager::CharacterAnimations);
    type.Member("GameplayVfx", &PawnVfxConfigManager::GameplayVfx);
    type.Member("SkillsVfx", &PawnVfxConfigManager::SkillsVfx);
}
LIST_TYPE(PawnVfxConfigManager);

const Template* PawnVfxConfigManager::Find(VfxType type) const
{
    for (const auto* const list : {&CharacterAnimations, &GameplayVfx, &SkillsVfx})
        if (const PawnVfxConfig* const entry = FindBy(*list, &PawnVfxConfig::Reference, type))
            return &entry->Vfx;
    return nullptr;
}

void PawnVfxConfigManager::Validate() const
{
    std::set<VfxType> listed;
    for (const auto* const list : {&CharacterAnimations, &GameplayVfx, &SkillsVfx})
        for (const PawnVfxConfig& entry : *list)
            if (!listed.insert(entry.Reference).second)
                throw Error(fmt::format("{} is listed twice.", NameOf(entry.Reference)));
}

} // namespace Kwex::Valdor
