/*
 * Reads a fork's index and a list of flag codes from text fields when a button is clicked, and
 * pushes the codes into the running scene. The click handler is set in OnStarted, and
 * ApplyFlagChanges then does all the work. It checks the index before it changes anything, so a
 * bad one leaves the scene as it was.
 */
#include "engine/assets/Scenes.h"
#include "engine/base/Text.h"
#include "engine/objects/Component.h"
#include "engine/widgets/TextField.h"
#include "game/Valdor.h"
#include "game/modes/flagtrail/CtvHintController.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

namespace {

/// A developers' panel that hangs any two flags over a fork, and on the clue's panel.
class DebugChangeFlagButtonController final : public Component {
public:
    static void Describe(TypeBuilder<DebugChangeFlagButtonController>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Ctv.DebugChangeFlagButtonController");
        type.Base<Component>();
        type.Required("Button", &DebugChangeFlagButtonController::Button);
        type.Required("FlagCodes", &DebugChangeFlagButtonController::FlagCodes);
        type.Required("TriviaSetIndex", &DebugChangeFlagButtonController::TriviaSetIndex);
    }

    /// Throws FormatError unless the index, from 0, is that of a fork.
    void ApplyFlagChanges()
    {
        // The index counts along the list that FindAll returns. With three sets, " 2 " is trimmed
        // and picks the last, while "3", "-1" and an empty field throw.
        const auto sets = Scenes::Current().FindAll<CtvTriviaSet>();
        const std::optional<int> index = ParseNumber<int>(Trim(TriviaSetIndex->Text()));
        if (!index || *index < 0 || *index >= std::ssize(sets))
            throw FormatError("There is no fork \"" + TriviaSetIndex->Text() + "\".");

        std::vector<std::string> codes;
        for (const ObjectRef<TextField>& code : FlagCodes)
            codes.emplace_back(Trim(code->Text()));
        // The same codes go to the one chosen fork but to every hint panel found, so that clue and
        // fork agree.
        sets[std::size_t(*index)]->DebugChangeFlag(codes);
        for (const ObjectRef<CtvHintController>& panel : Scenes::Current().FindAll<CtvHintController>())
            panel->DebugSetFlagsOnHint(codes);
    }

private:
    void OnStarted() override
    {
        Button->SetClick([this] { ApplyFlagChanges(); });
    }

    ObjectRef<ButtonController> Button;
    std::vector<ObjectRef<TextField>> FlagCodes;
    ObjectRef<TextField> TriviaSetIndex;
};

LIST_TYPE(DebugChangeFlagButtonController);

} // namespace

} // namespace Kwex::Valdor
