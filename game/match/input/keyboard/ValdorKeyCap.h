#pragma once
#include "framework/keyboard/BaseKeycapController.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// What all keys of a round's keyboard are told.
class ValdorKeyCap final : public IKeycapData {
public:
    explicit ValdorKeyCap(std::string actionName) : ActionName(std::move(actionName)) {}

    const std::string ActionName; // the label of the action key
};

} // namespace Kwex::Valdor
