#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The sections of the network error's panel that not every error has.
class NetworkErrorModalView final : public Component {
public:
    static void Describe(TypeBuilder<NetworkErrorModalView>& type);

    void Init(bool showCloseButton, bool showErrorCode, bool showContactUs);

private:
    ObjectRef<SceneObject> SectionCloseButton;
    ObjectRef<SceneObject> SectionErrorCode;
    ObjectRef<SceneObject> SectionContactUs;
};

} // namespace Kwex::Valdor
