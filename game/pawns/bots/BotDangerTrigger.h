#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A volume in which a bot gives up what it was heading for, and fears it instead.
class BotDangerTrigger final : public Component {
public:
    static void Describe(TypeBuilder<BotDangerTrigger>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
};

} // namespace Kwex::Valdor
