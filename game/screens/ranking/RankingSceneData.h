#pragma once
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/services/config/ConfigService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/ranking/RankingService.h"

namespace Kwex::Valdor {

/// What the three screens of the ranking event read from. Only the developers' tools bring services of their own.
template <class Screen>
struct RankingServicesData : IOverlaySceneData<Screen> {
    explicit RankingServicesData(Ref<IConfigService> configService = GetService<IConfigService>(),
        Ref<IRankingService> rankingService = GetService<IRankingService>())
        : ConfigService(std::move(configService)), RankingService(std::move(rankingService))
    {
    }

    const Ref<IConfigService> ConfigService;
    const Ref<IRankingService> RankingService;
};

struct RankingSceneData final : RankingServicesData<class RankingEventScene> {
    using RankingServicesData::RankingServicesData;
    std::string SceneName() const override { return "RankingEvent"; }
};

struct RankingEventEntryModalSceneData final : RankingServicesData<class RankingEventEntryModalScene> {
    using RankingServicesData::RankingServicesData;
    std::string SceneName() const override { return "RankingEventEntryModal"; }
};

/// The entry modal hands it to the screen below on every way out but the one to the shop.
struct RankingEventEntrySceneDataResult final : ISceneDataResult {
    explicit RankingEventEntrySceneDataResult(bool isJoined) : IsJoined(isJoined) {}

    const bool IsJoined;
};

struct RankingEventEndModalSceneData final : RankingServicesData<class RankingEventEndModalScene> {
    using RankingServicesData::RankingServicesData;
    std::string SceneName() const override { return "RankingEventEndModal"; }
};

struct RankingEventInfoModalSceneData final : IOverlaySceneData<class RankingEventInfoModalScene> {
    explicit RankingEventInfoModalSceneData(std::string rankingEventName) : RankingEventName(std::move(rankingEventName)) {}
    std::string SceneName() const override { return "RankingEventInfoModal"; }

    const std::string RankingEventName;
};

} // namespace Kwex::Valdor
