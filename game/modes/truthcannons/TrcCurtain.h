#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class TrcHintController;

/// Behind the last cannons. There is no next statement to take their verdict off the screen.
class TrcCurtain final : public Component {
public:
    static void Describe(TypeBuilder<TrcCurtain>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<TrcHintController> HintController;
};

} // namespace Kwex::Valdor
