#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {
namespace {

/// Gives a changer the layout "Wide" or "Upright", by the shape of its own rectangle, and again whenever the window turns.
class FollowsScreenShape final : public Component {
public:
    static void Describe(TypeBuilder<FollowsScreenShape>& type)
    {
        type.Name("Kwex.Valdor.FollowsScreenShape");
        type.Base<Component>();
        type.Required("Changer", &FollowsScreenShape::Changer);
    }

private:
    void OnStarted() override
    {
        Rectangle::Require(Owner()).Resized.Subscribe(*this, &FollowsScreenShape::Follow);
        Follow();
    }

    /// A window that only grows leaves alone what animations and code have moved meanwhile.
    void Follow()
    {
        const Vector2 size = Rectangle::Require(Owner()).Size();
        if (const bool isUpright = size.x < size.y; std::exchange(WasUpright, isUpright) != isUpright)
            Changer->ChangeTo(isUpright ? "Upright" : "Wide");
    }

    ObjectRef<DsLayoutChanger> Changer;
    std::optional<bool> WasUpright;
};

LIST_TYPE(FollowsScreenShape);

} // namespace
} // namespace Kwex::Valdor
