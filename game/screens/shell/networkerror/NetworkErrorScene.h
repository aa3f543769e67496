#pragma once
#include "framework/services/CallbackResponse.h"
#include "game/screens/shell/ShellOverlayScene.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class NetworkErrorModalController;
class NetworkErrorScene;

enum class NetworkErrorModalOption { Retry, Close };

struct NetworkErrorSceneData final : IOverlaySceneData<NetworkErrorScene> {
    NetworkErrorSceneData(bool canClose, bool hasContactUs, Ref<const ISupportCode> supportCode = nullptr)
        : CanClose(canClose), HasContactUs(hasContactUs), SupportCode(std::move(supportCode))
    {
    }
    std::string SceneName() const override { return "NetworkError"; }

    bool CanClose;
    bool HasContactUs;
    Ref<const ISupportCode> SupportCode;
    std::optional<TextKey> OtherCause; // in place of the connection
    TextKey Title = TextKey::network_error_modal_title; // above another cause
};

/// A call has failed. What Retry means is up to the opener.
class NetworkErrorScene final : public BaseSceneOf<NetworkErrorSceneData, ShellOverlayScene> {
public:
    static void Describe(TypeBuilder<NetworkErrorScene>& type);

    /// Call it once. The overlay has closed when it answers.
    Task<NetworkErrorModalOption> WaitOption();

    void OnBackClick() override;

private:
    Task<> Load() override;

    ObjectRef<NetworkErrorModalController> ModalController;
    std::optional<Task<NetworkErrorModalOption>> WaitOptionTask;
};

} // namespace Kwex::Valdor
