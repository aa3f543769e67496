/*
 * Lets a tester record and play back through the replay service, with two buttons and a label. No
 * recording state is kept here: the label is worked out from the service at the start and again
 * after a click on the record button.
 */
#include "framework/application/Lookups.h"
#include "game/session/replay/IReplayService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

namespace {

class DebugReplayController final : public Component {
public:
    static void Describe(TypeBuilder<DebugReplayController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugReplayController");
        type.Base<Component>();
        type.Required("DebugRecordDescription", &DebugReplayController::DebugRecordDescription);
        type.Required("DebugRecordButton", &DebugReplayController::DebugRecordButton);
        type.Required("DebugRecordPlayButton", &DebugReplayController::DebugRecordPlayButton);
    }

private:
    void OnStarted() override
    {
        DebugRecordButton->SetClick([this] { OnRecordClick(); });
        DebugRecordPlayButton->SetClick([] { GetService<IReplayService>()->Play(); });
        // A recording may already be running when the component starts, so the label asks the
        // service instead of assuming "Start Rec".
        UpdateRecordButtonText();
    }

    void OnRecordClick() const
    {
        GetService<IReplayService>()->Toggle();
        // Comes after Toggle, because the text follows Recording(). It names what the next click
        // will do: "Stop Rec" while a recording runs.
        UpdateRecordButtonText();
    }

    void UpdateRecordButtonText() const
    {
        DebugRecordDescription->SetText(GetService<IReplayService>()->Recording() ? "Stop Rec" : "Start Rec");
    }

    ObjectRef<TextController> DebugRecordDescription;
    ObjectRef<ButtonController> DebugRecordButton;
    ObjectRef<ButtonController> DebugRecordPlayButton;
};
LIST_TYPE(DebugReplayController);

} // namespace

} // namespace Kwex::Valdor
