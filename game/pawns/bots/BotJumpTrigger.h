#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <map>

namespace Kwex::Valdor {

/// A volume in which bots jump, unless they are doubly dumb.
class BotJumpTrigger final : public Component {
public:
    static void Describe(TypeBuilder<BotJumpTrigger>& type);

    bool AlwaysJump = false;
    bool KeepJumpingInside = false; // every one or two seconds
    bool AlwaysDive = false;

private:
    void OnTriggerEnter(const Touch& touch) override { CheckJump(touch); }
    void OnTriggerStay(const Touch& touch) override;
    void CheckJump(const Touch& touch) const;

    std::map<std::int32_t, double> NextJumps; // by collider
};

} // namespace Kwex::Valdor
