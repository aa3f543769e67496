/*
 * Ties the single-player scene named WlfMini to the session type Wlf; construction is left to the
 * constructors inherited from the base.
 */
#pragma once
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

struct WlfMiniSceneData final : BaseSinglePlayerGameSceneData {
    using BaseSinglePlayerGameSceneData::BaseSinglePlayerGameSceneData;
    std::string SceneName() const override { return "WlfMini"; }
    Valdor::SessionType SessionType() const override { return Valdor::SessionType::Wlf; }
};

} // namespace Kwex::Valdor
