#pragma once
#include "engine/canvas/Graphic.h"

namespace Orbis {

class Sprite;
template <class T>
class Task;

enum class ImageType { Simple, Sliced, Tiled, Filled };
void Describe(TypeBuilder<ImageType>& type);

/// Where a filled image begins and which way it grows. The round ones begin at the top.
enum class ImageFill { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise };
void Describe(TypeBuilder<ImageFill>& type);

/// A sprite over its rectangle, multiplied by the colour. Without a sprite it is the colour alone.
class Image : public Graphic {
public:
    static void Describe(TypeBuilder<Image>& type);

    Ref<Sprite> GetSprite() const;
    void SetSprite(Ref<Sprite> sprite);
    /// By its key, such as "toys/coin". One that isn't loaded yet is decoded on a worker, so that a list goes on scrolling;
    /// until it is there the image has no sprite and draws nothing.
    void SetSpriteKey(std::string key);

    ImageType GetType() const { return Mode; }

    /// Of the simple and the filled type: fits the sprite into the rectangle, towards the pivot.
    bool PreservesAspect() const { return KeepsShape; }

    /// Of the simple type: draws the sprite's own triangles.
    bool UsesSpriteMesh() const { return HasOwnShape; }

    /// Of the sliced and the tiled type: whether there is anything within the border.
    bool FillsCentre() const { return HasCentre; }

    /// Higher values make borders and tiles smaller.
    float PixelsPerUnitMultiplier() const { return Fineness; }

    /// Of the filled type, from 0 to 1.
    float FillAmount() const { return Amount; }
    void SetFillAmount(float amount) { SetForVertices(Amount, glm::clamp(amount, 0.f, 1.f)); }

    /// Pixels of the sprite to a unit of the canvas.
    float PixelsPerUnit() const;

    Ref<Texture> MainTexture() const override;
    void SetNativeSize() override;
    Sizes Measure(int axis) override;
    void WriteMesh(MeshWriter& mesh) override;

protected:
    /// The largest part of an area that has the shape of `size`, towards the pivot.
    Rect Fitted(const Rect& area, Vector2 size) const;
    void WriteSpriteMesh(MeshWriter& mesh, const Sprite& sprite) const;

private:
    bool IsAwaited(const std::string& key) const { return !key.empty() && key == AwaitedKey; }
    Task<void> ShowWhenLoaded(std::string key);
    float SlicedPixelLength() const;
    Rect DrawnArea(const Rect& area, const Sprite& sprite) const;
    void WriteSlices(MeshWriter& mesh, const Sprite& sprite) const;
    void WriteFilled(MeshWriter& mesh, Rect place, Rect uv) const;

    AssetRef<Sprite> Shown;
    std::string AwaitedKey;
    ImageType Mode = ImageType::Simple;
    ImageFill Growth = ImageFill::FromLeft;
    float Amount = 1;
    float Fineness = 1;
    bool KeepsShape = false;
    bool HasOwnShape = false;
    bool HasCentre = true;
};

} // namespace Orbis
