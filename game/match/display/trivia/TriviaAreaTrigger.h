#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The volume of one question. It tells of every player's pawn, but not of scripted runners.
class TriviaAreaTrigger final : public Component {
public:
    static void Describe(TypeBuilder<TriviaAreaTrigger>& type);

    int AreaNumber = 1; // from 1

    // The player's server id, and the area's number.
    Event<std::uint32_t, int> OnEnter;
    Event<std::uint32_t, int> OnExit;

private:
    void OnTriggerEnter(const Touch& touch) override { Tell(OnEnter, touch); }
    void OnTriggerExit(const Touch& touch) override { Tell(OnExit, touch); }
    void Tell(const Event<std::uint32_t, int>& event, const Touch& touch) const;
};

} // namespace Kwex::Valdor
