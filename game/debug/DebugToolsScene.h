#pragma once
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

class ButtonController;

struct DebugToolsSceneData final : ISceneData {
    std::string SceneName() const override { return "DebugTools"; }
};

/// Holds the launchers, the tutorials' rows and the QA buttons, which all work by themselves. It is a whole screen, as no
/// launcher could push one over an overlay.
class DebugToolsScene final : public BaseValdorSceneOf<DebugToolsSceneData> {
public:
    static void Describe(TypeBuilder<DebugToolsScene>& type);

    void OnBackClick() override;

private:
    Task<> DidLoad() override;

    ObjectRef<ButtonController> CloseButton;
};

} // namespace Kwex::Valdor
