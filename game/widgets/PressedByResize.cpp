#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/Button.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {
namespace {

/// For the layer below a bubble, which any press closes: in a window of another size, what the bubble points at stands elsewhere.
class PressedByResize final : public Component {
public:
    static void Describe(TypeBuilder<PressedByResize>& type)
    {
        type.Name("Kwex.Valdor.PressedByResize");
        type.Base<Component>();
    }

private:
    void OnStarted() override
    {
        Engine::Get<Screen>().Changed.Subscribe(*this, [this] {
            if (IsRunning())
                Owner().Find<Button>()->OnSubmit();
        });
    }
};

LIST_TYPE(PressedByResize);

} // namespace
} // namespace Kwex::Valdor
