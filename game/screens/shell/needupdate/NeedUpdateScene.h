#pragma once
#include "game/screens/shell/ShellOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class NeedUpdateScene;

struct NeedUpdateSceneData final : IOverlaySceneData<NeedUpdateScene> {
    explicit NeedUpdateSceneData(std::function<void()> goAppStore) : GoAppStore(std::move(goAppStore)) {}
    std::string SceneName() const override { return "NeedUpdate"; }

    std::function<void()> GoAppStore;
};

/// The backend wants a newer version. It never closes: its button leads to the store.
class NeedUpdateScene final : public BaseSceneOf<NeedUpdateSceneData, ShellOverlayScene> {
public:
    static void Describe(TypeBuilder<NeedUpdateScene>& type);

    bool MayBeDismissed() const override { return false; }

private:
    Task<> Load() override;

    ObjectRef<ButtonController> UpdateButton;
};

} // namespace Kwex::Valdor
