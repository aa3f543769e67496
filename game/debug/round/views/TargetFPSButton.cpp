#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Button.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

/// On a button: caps the frame rate, until the quality is next set.
class TargetFPSButton final : public Component {
public:
    static void Describe(TypeBuilder<TargetFPSButton>& type)
    {
        type.Name("Kwex.Valdor.Debug.TargetFPSButton");
        type.Base<Component>();
        type.Member("TargetFPS", &TargetFPSButton::TargetFPS);
    }

    void OnClick() { Engine::Get<Quality>().FrameCap = TargetFPS; }

private:
    void OnStarted() override { Owner().Find<Button>()->Clicked.Subscribe(*this, &TargetFPSButton::OnClick); }

    int TargetFPS = 30;
};

LIST_TYPE(TargetFPSButton);

} // namespace

} // namespace Kwex::Valdor
