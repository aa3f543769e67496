#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class TextField;
}

namespace Kwex::Valdor {

class ButtonController;

/// A developers' panel that hangs any two flags over a fork, and on the clue's panel.
class DebugChangeFlagButtonController final : public Component {
public:
    static void Describe(TypeBuilder<DebugChangeFlagButtonController>& type);

    /// Throws FormatError unless the index, from 0, is that of a fork.
    void ApplyFlagChanges();

private:
    void OnStarted() override;

    ObjectRef<ButtonController> Button;
    std::vector<ObjectRef<TextField>> FlagCodes;
    ObjectRef<TextField> TriviaSetIndex;
};

} // namespace Kwex::Valdor
