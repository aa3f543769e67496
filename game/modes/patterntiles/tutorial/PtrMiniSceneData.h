/*
 * Describes the tutorial to whatever opens it: a scene name of its own, but the session type Ptr.
 */
#pragma once
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

struct PtrMiniSceneData final : BaseSinglePlayerGameSceneData {
    using BaseSinglePlayerGameSceneData::BaseSinglePlayerGameSceneData;
    std::string SceneName() const override { return "PtrMini"; }
    // The type needs its namespace here, because inside the struct the method's own name hides it.
    Valdor::SessionType SessionType() const override { return Valdor::SessionType::Ptr; }
};

} // namespace Kwex::Valdor
