#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <optional>

namespace Orbis {

class Camera;
class VirtualCamera;

/// Gives the Camera beside it the view of the foremost VirtualCamera, late in each frame, and blends when that is another.
class CameraBrain final : public Component {
public:
    static void Describe(TypeBuilder<CameraBrain>& type);

    /// The one that is shown, or blended to. Absent while none runs: the camera then stays where it is.
    ObjectRef<VirtualCamera> LiveCamera() const { return Live; }
    bool IsBlending() const { return Blend.has_value(); }

    /// Seconds that the next change takes; 0 is a cut.
    float DefaultBlendTime = 0.5f;
    /// Cameras below this one that must see alike, as one for the interface does. They get its field of view.
    std::vector<ObjectRef<Camera>> Companions;

private:
    struct View {
        Vector3 Position{0};
        Quaternion Rotation = NoRotation;
        float FieldOfView = 0;
        float FarClip = 0;
    };

    struct RunningBlend {
        View From;
        ObjectRef<VirtualCamera> Source; // absent once the view to start from stands still
        float Length = 0;
        float Passed = 0;
    };

    int CallRank() const override { return CameraRank; }
    void OnLateUpdate() override;
    void ChangeTo(VirtualCamera& camera);
    View Blended(const View& to, float aspect, float seconds);
    void Show(Camera& camera) const;
    static View ViewOf(const VirtualCamera& camera, float aspect);

    ObjectRef<VirtualCamera> Live;
    std::optional<View> Shown;
    std::optional<RunningBlend> Blend;
};

} // namespace Orbis
