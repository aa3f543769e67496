/*
 * Declares the step that shows an outfit; Init fills it, and the intro's end and the equip click
 * then work on what Init stored.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/screens/rewards/steps/ProductBaseController.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class VoraFxUfoGenerator;
}

namespace Kwex::Valdor {

class ButtonController;
class CharacterSkinContent;

/// An outfit on the live figure, which the player can put on at once.
class ProductSkinController final : public ProductBaseController {
public:
    static void Describe(TypeBuilder<ProductSkinController>& type);

    Task<> Init(Ref<CharacterSkinContent> skinContent, bool isSpin);
    void Close() override;
    void Reset() override;

private:
    void OnIntroCompleted() override;
    Task<> OnClickEquipSkin();

    ObjectRef<ButtonController> EquipButton;
    ObjectRef<SceneObject> EquippedButton;
    // One generator for each currency a duplicate can pay in.
    ObjectRef<VoraFxUfoGenerator> CoinGenerator;
    ObjectRef<VoraFxUfoGenerator> GemGenerator;
    AssetRef<AudioClip> SfxEquip;
    // Set by Init. OnIntroCompleted and OnClickEquipSkin read it without a check.
    Ref<CharacterSkinContent> Content;
};

} // namespace Kwex::Valdor
