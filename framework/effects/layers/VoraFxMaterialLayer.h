#pragma once
#include "framework/effects/layers/ImageMaterialSetup.h"
#include "framework/effects/layers/VoraFxSpriteRender.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {

/// When a layer takes a picture without being asked.
enum class LayerUpdateMode { OnMethodCall, OnStart, FixedFramerate, UpdateSkipFrame, OnLateUpdate };
void Describe(TypeBuilder<LayerUpdateMode>& type);

/// A child that a layer found when it was created.
struct GoStatus {
    static void Describe(TypeBuilder<GoStatus>& type);

    ObjectRef<SceneObject> ChildObject;
    bool OriginallyActive = false;
};

/// Shows a picture of its object through effects: in front of the children, behind them, or in their place.
///
///     {"_t": "VoraFxMaterialLayer", "UpdateMode": "OnStart", "Margins": [12, 12, 12, 12],
///      "ImageMaterialSetupList": [{"Effect": "Outline", "LayerOrder": "Back"}, {"Effect": "Shine"}]}
///
/// Effects move by themselves; a new picture is only needed when the content has changed. With "OnStart" a new size brings one.
class VoraFxMaterialLayer final : public VoraFxSpriteRender {
public:
    static void Describe(TypeBuilder<VoraFxMaterialLayer>& type);

    /// Takes a new picture, unless one is under way or the content is gone.
    void PreRenderUpdate();
    /// The content alone, until the next picture.
    void ShowPlain();

    /// Only those children that were active when it was created.
    void SetChildrenActive(bool isActive);
    /// The last picture stays for good.
    void DestroyChildren();

    LayerUpdateMode UpdateMode = LayerUpdateMode::OnMethodCall;
    int FrameSkip = 0; ///< of UpdateSkipFrame
    int Fps = 0;       ///< of FixedFramerate, in game time

    bool DeleteContent = false; ///< after the first picture
    bool HideContent = false;   ///< after each picture
    /// The effects hang below the first child, and so move with it; not where the content is hidden or deleted.
    bool MoveLayersToFirstObject = false;
    bool AvoidUpdate = false;

    /// On each side, later ones lie over earlier ones.
    std::vector<ImageMaterialSetup> ImageMaterialSetupList;
    // Sorting orders in front and behind, of what is not on a canvas.
    int HighestOrder = 0;
    int LowestOrder = 0;

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnLateUpdate() override;

    SceneObject& CreateHolder(std::string name) const;
    void CreateImage(ImageMaterialSetup& entry) const;
    void SetImagesMaterials();
    void StartFixedFramerate();
    bool HasNewSize() const;
    void ShowPicture();
    void UpdateImageSprites() const;
    bool PreRenderActive() const;
    void PreRenderSetActive(bool isActive) const;

    // Stand-ins for the effects in an authored file; their objects are destroyed at once.
    ObjectRef<Image> PreviewImage;
    ObjectRef<SpriteRenderer> PreviewSpriteRenderer;

    // A copy keeps these, so that it builds no second set of holders.
    bool Awoken = false;
    ObjectRef<SceneObject> ImagesHolderFront;
    ObjectRef<SceneObject> ImagesHolderBack;
    std::vector<GoStatus> ChildrenList;
    bool ContentDeleted = false;

    RoutineHandle FixedRenders;
    bool HasFixedRenders = false;
    int CurrentFrame = 0;
    bool IsRendering = false;
};

} // namespace Kwex::Tamber
