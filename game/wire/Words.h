#pragma once
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/SessionType.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/ranking/RankingTheme.h"
#include "game/domain/shop/Spin.h"
#include "game/wire/Shape.h"

namespace Kwex::Valdor::Wire {

/// The backend's words for values whose names it doesn't use. Case counts, and any other text is Unknown.
SessionType ParseSessionType(std::string_view word);
Feature ParseFeature(std::string_view word);
ModifierType ParseModifierType(std::string_view word);
RecordType ParseRecordType(std::string_view word);
RankingTheme ParseRankingTheme(std::string_view word);
SpinType ParseSpinType(std::string_view word);

} // namespace Kwex::Valdor::Wire
