#pragma once
#include "engine/base/Ref.h"
#include "engine/graphics/GpuName.h"
#include "engine/graphics/Picture.h"

namespace Orbis {

template <class T>
class TypeBuilder;

enum class TextureFormat {
    Rgba8,   // colours multiplied by alpha, so that filters mix no colour of clear pixels into the edges
    Red8,    // distance fields and masks
    RgbaHalf // given as four floats a pixel, sampled with half their precision
};

struct TextureSampling {
    bool IsSmooth = true;
    bool Repeats = false;    // otherwise the edge goes on
    bool HasMipMaps = false; // for what is drawn much smaller than it is
};

/// Pixels that shaders can read; uv (0, 0) is the first pixel of the first row, the lower left corner.
/// A texture keeps its pixels and hands them to the device when it is drawn. So it may be made on a worker, works without
/// a display and survives the loss of one. As an asset it is a PNG or JPEG file.
class Texture : public Shared {
public:
    static void Describe(TypeBuilder<Texture>& type);

    /// All zero at first.
    Texture(int width, int height, TextureFormat format = TextureFormat::Rgba8, TextureSampling sampling = {});
    explicit Texture(Picture picture, TextureSampling sampling = {});
    Texture(const Texture&) = delete;
    ~Texture() override;

    int Width() const { return Columns; }
    int Height() const { return Rows; }
    Vector2 Size() const { return {Columns, Rows}; }
    TextureFormat Format() const { return Layout; }

    /// Replaces a rectangle by rows from the bottom, in the texture's own format.
    void Write(int x, int y, int width, int height, std::span<const std::uint8_t> bytes);
    /// Replaces all pixels of an Rgba8 texture by a picture of its size.
    void Write(Picture picture);
    /// Replaces all pixels of an RgbaHalf texture.
    void Write(std::span<const Vector4> pixels);
    /// Sets all pixels to zero.
    void Clear();
    /// Keeps the pixels that still fit where they are, counted from the lower left; new ones are zero.
    virtual void Resize(int width, int height);

    std::span<const std::uint8_t> Bytes() const { return Data; }
    /// The pixels of an Rgba8 texture, no longer multiplied by alpha.
    virtual Picture Read();

    /// How many textures exist, to find leaks.
    static int LiveCount();

    /// For the renderer: binds it to the active unit, up to date.
    virtual void Bind();

protected:
    struct WithoutPixels {};
    Texture(WithoutPixels, int width, int height);

    void SetSize(int width, int height);
    void CreateOnDevice(const void* pixels);

    GpuName Name{GpuName::Kind::Texture};

private:
    std::size_t RowBytes() const;
    void MarkRows(int first, int end);

    int Columns = 0;
    int Rows = 0;
    TextureFormat Layout = TextureFormat::Rgba8;
    TextureSampling Sampling;
    std::vector<std::uint8_t> Data;
    int FirstChangedRow = 0;
    int EndOfChangedRows = 0;
};

} // namespace Orbis
