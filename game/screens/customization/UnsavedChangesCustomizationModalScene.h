/*
 * Declares the modal for unsaved changes together with the data that names its scene and the
 * result it hands back. The result carries one of three options, set by a button or by the back
 * action.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class UnsavedChangesCustomizationModalScene;

enum class UnsavedChangesOption { Save, Ignore, Cancel };

struct UnsavedChangesCustomizationModalSceneData final : IOverlaySceneData<UnsavedChangesCustomizationModalScene> {
    std::string SceneName() const override { return "UnsavedChangesCustomizationModal"; }
};

struct UnsavedChangesCustomizationSceneResult final : ISceneDataResult {
    // The enum needs its namespace here, because the member of the same name hides it inside this
    // struct.
    explicit UnsavedChangesCustomizationSceneResult(Valdor::UnsavedChangesOption option) : UnsavedChangesOption(option) {}

    const Valdor::UnsavedChangesOption UnsavedChangesOption;
};

/// Asks a player who leaves the wardrobe whether to keep what they tried on.
class UnsavedChangesCustomizationModalScene final
    : public BaseValdorOverlayScene<UnsavedChangesCustomizationModalSceneData, UnsavedChangesCustomizationSceneResult> {
public:
    static void Describe(TypeBuilder<UnsavedChangesCustomizationModalScene>& type);

    // Going back counts as Cancel, so leaving this way neither saves nor discards anything by
    // itself.
    void OnBackClick() override { CloseScene(UnsavedChangesOption::Cancel); }

private:
    Task<> DidLoad() override;
    void CloseScene(UnsavedChangesOption option);

    ObjectRef<ButtonController> SaveButton;
    ObjectRef<ButtonController> IgnoreButton;
    ObjectRef<ButtonController> CancelButtonIcon;
};

} // namespace Kwex::Valdor
