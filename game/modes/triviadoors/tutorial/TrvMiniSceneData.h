#pragma once
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

struct TrvMiniSceneData final : BaseSinglePlayerGameSceneData {
    using BaseSinglePlayerGameSceneData::BaseSinglePlayerGameSceneData;
    std::string SceneName() const override { return "TrvMini"; }
    Valdor::SessionType SessionType() const override { return Valdor::SessionType::Trv; }
};

} // namespace Kwex::Valdor
