/*
 * Works out which modes on offer are new to the player by comparing the stored identifiers with
 * the modes valid right now. Asking leaves the stored list as it is; only UpdateMatchModes
 * replaces it.
 */
#include "game/domain/match/MatchModes.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Type.h"
#include "framework/utilities/GuidExtensions.h"

namespace Kwex::Valdor {

void MatchModes::Describe(TypeBuilder<MatchModes>& type)
{
    type.Name("Kwex.Valdor.Domain.MatchModes.MatchModes");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &MatchModes::Id);
    type.Member("MatchModeViewed", &MatchModes::MatchModeViewed);
}
LIST_TYPE(MatchModes);

MatchModes::MatchModes() : BaseRoot(Tamber::GuidExtensions::One) {}

bool MatchModes::HasNewMatchMode(const MatchModeConfigList& modes) const
{
    return !GetNewMatchModes(modes).empty();
}

std::vector<Ref<MatchModeConfig>> MatchModes::GetNewMatchModes(const MatchModeConfigList& modes) const
{
    // Validity is tested first, so a hidden or expired mode isn't reported as new even if its
    // identifier was never stored.
    return Where(modes.GetValidModes(), [&](const auto& mode) { return !Contains(MatchModeViewed, mode->MatchMode); });
}

void MatchModes::UpdateMatchModes(const MatchModeConfigList& modes)
{
    MatchModeViewed = Select(modes.GetValidModes(), &MatchModeConfig::MatchMode);
}

} // namespace Kwex::Valdor
