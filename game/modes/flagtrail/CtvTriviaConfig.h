#pragma once
#include "engine/graphics/Sprite.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/widgets/modes/FlagConfig.h"

namespace Kwex::Valdor {

/// The country of one gate.
struct CtvTriviaConfig {
    Ref<Valdor::FlagConfig> FlagConfig;
    Ref<Sprite> Flag;
};

struct CtvTriviaSetConfig {
    Ref<Ecs::CtvTrivia> Trivia;
    CtvTriviaConfig First;
    CtvTriviaConfig Second;
};

} // namespace Kwex::Valdor
