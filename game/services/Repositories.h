#pragma once
#include "framework/storage/Repository.h"

namespace Kwex::Valdor {

class AllNews;
class AuthData;
class GameRecords;
class MatchModes;
class OnboardingData;
class PlayerAds;
class PlayerStatistics;
class RankingEventData;
class RateUs;
class Settings;

// What the game keeps on the device, at most one record of each. To read one and no more, IDatabaseManager::Load is shorter.
using AllNewsRepository = Tamber::SingleRepository<AllNews>;
using AuthDataRepository = Tamber::SingleRepository<AuthData>;
using GameRecordDatamapper = Tamber::SingleRepository<GameRecords>;
using MatchModesDataRepository = Tamber::SingleRepository<MatchModes>;
using OnboardingDataRepository = Tamber::SingleRepository<OnboardingData>;
using PlayerAdsRepository = Tamber::SingleRepository<PlayerAds>;
using PlayerStatisticsRepository = Tamber::SingleRepository<PlayerStatistics>;
using RankingEventDataRepository = Tamber::SingleRepository<RankingEventData>;
using RateUsRepository = Tamber::SingleRepository<RateUs>;
using SettingsRepository = Tamber::SingleRepository<Settings>;

} // namespace Kwex::Valdor
