#pragma once
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class ConsentScene;
class TextController;

struct ConsentSceneData final : IOverlaySceneData<ConsentScene> {
    std::string SceneName() const override { return "Consent"; }
};

/// Asks for the terms to be accepted before an account is made. It has no other way out.
class ConsentScene final : public BaseValdorOverlayScene<ConsentSceneData> {
public:
    static void Describe(TypeBuilder<ConsentScene>& type);

private:
    Task<> DidLoad() override;

    ObjectRef<TextController> ConsentDescriptionText;
    ObjectRef<ButtonController> PrivacyPolicyButton;
    ObjectRef<ButtonController> TermsOfUseButton;
    ObjectRef<ButtonController> OkButton;
};

} // namespace Kwex::Valdor
