#include "engine/canvas/Rectangle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Tamber {
namespace {

/// Gives a changer the layout "Wide" or "Upright", by the shape of its own rectangle.
class FollowsScreenShape final : public Component {
public:
    static void Describe(TypeBuilder<FollowsScreenShape>& type)
    {
        type.Name("Tests.FollowsScreenShape");
        type.Base<Component>();
        type.Required("Changer", &FollowsScreenShape::Changer);
    }

private:
    void OnStarted() override
    {
        Rectangle::Require(Owner()).Resized.Subscribe(*this, &FollowsScreenShape::Follow);
        Follow();
    }

    void Follow()
    {
        const Vector2 size = Rectangle::Require(Owner()).Size();
        Changer->ChangeTo(size.x < size.y ? "Upright" : "Wide");
    }

    ObjectRef<DsLayoutChanger> Changer;
};

LIST_TYPE(FollowsScreenShape);

} // namespace
} // namespace Kwex::Tamber
