#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <stop_token>

namespace Kwex::Valdor {

class BaseMatchFlowController;
class ButtonController;

/// Leaves the match from between two rounds.
class ExitGameButtonController final : public Component {
public:
    static void Describe(TypeBuilder<ExitGameButtonController>& type);

    /// A click also stops `cancellation`. Each call adds to what a click does.
    void Init(BaseMatchFlowController& matchFlowController, std::stop_source cancellation = std::stop_source(std::nostopstate));

    /// Leaves too, where the button is within reach.
    void OnBackClick() const;

private:
    ObjectRef<ButtonController> Button;
};

} // namespace Kwex::Valdor
