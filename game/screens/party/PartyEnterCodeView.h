#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/presets/DsComponents.h"
#include "framework/motion/KinomationPreset.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class DsText;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// Answers a party code: a right one bounces, a wrong one shakes.
class PartyEnterCodeView final : public Component {
public:
    static void Describe(TypeBuilder<PartyEnterCodeView>& type);

    void ShowSuccess(std::function<void()> onComplete);
    /// The field stays red until the next answer, or ShowTyping.
    void ShowFail();
    void ShowTyping();

private:
    void OnStarted() override;
    void ShowAnswer(std::string_view layout, KinomationPreset motion, std::function<void()> onComplete);

    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> InputFieldOverlayKinomator;
    ObjectRef<SceneObject> CharacterCount;
    ObjectRef<DsText> InputDsText;
    DsColorComponent TextAttentionColor;
    AssetRef<AudioClip> SfxCorrect;
    AssetRef<AudioClip> SfxWrong;
    DsColorComponent DefaultColor;
};

} // namespace Kwex::Valdor
