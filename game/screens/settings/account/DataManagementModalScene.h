/*
 * Declares the data management modal, the data it is opened with and the stages it goes through.
 * Stage decides what a back click does and whether the modal may be dismissed, while Shown keeps
 * track of the panel on the screen.
 */
#pragma once
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class DataManagementPanel;
class TextController;
class DataManagementModalScene;

struct DataManagementModalSceneData final : IOverlaySceneData<DataManagementModalScene> {
    std::string SceneName() const override { return "DataManagementModal"; }
};

/// Tells what becomes of the player's data, and erases the account after asking twice. From then on it can only end in a restart.
class DataManagementModalScene final : public BaseValdorOverlayScene<DataManagementModalSceneData> {
public:
    static void Describe(TypeBuilder<DataManagementModalScene>& type);

    void OnBackClick() override { CloseOrReboot().Forget(); }
    bool MayBeDismissed() const override { return Stage == Progress::Asking; }

private:
    // A successful run takes them in this order. A failed erasing goes from Erasing back to
    // Asking, and a modal closed early goes from Asking straight to Leaving.
    enum class Progress { Asking, Erasing, ReadyToReboot, Leaving };

    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;

    Task<> LeadThroughPanels();
    Task<bool> Ask(ObjectRef<DataManagementPanel> panel);
    Task<bool> ConfirmErasing();
    Task<> CloseOrReboot();

    // The first three are asked in this order; SuccessModal comes only once the account is erased.
    ObjectRef<DataManagementPanel> DataManagementModal;
    ObjectRef<DataManagementPanel> EraseDataModal;
    ObjectRef<DataManagementPanel> EraseDataConfirmationModal;
    ObjectRef<DataManagementPanel> SuccessModal;
    ObjectRef<TextController> TermsText;
    ObjectRef<ButtonController> TermsButton;
    ObjectRef<ButtonController> PrivacyPolicyButton;
    ObjectRef<ButtonController> PrivacyOptionsButton;
    ObjectRef<ButtonController> OverlayCloseArea;

    // Empty until the first panel is asked. It keeps the last one even after its answer, for the
    // Outro.
    ObjectRef<DataManagementPanel> Shown;
    Progress Stage = Progress::Asking;
};

} // namespace Kwex::Valdor
