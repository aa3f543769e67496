#include "engine/graphics/Texture.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Type.h"
#include "engine/graphics/Gl.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <bit>
#include <cstring>

namespace Orbis {

namespace {

struct FormatFacts {
    std::size_t PixelBytes;
    GLint Stored;
    GLenum Channels;
    GLenum Given;
};

const FormatFacts& FactsOf(TextureFormat format)
{
    static constexpr FormatFacts facts[]
        = {{4, GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE}, {1, GL_R8, GL_RED, GL_UNSIGNED_BYTE}, {16, GL_RGBA16F, GL_RGBA, GL_FLOAT}};
    return facts[int(format)];
}

template <class T>
std::span<const std::uint8_t> BytesOf(std::span<T> values)
{
    return {reinterpret_cast<const std::uint8_t*>(values.data()), values.size_bytes()};
}

std::atomic<int> Alive{0};

} // namespace

void Texture::Describe(TypeBuilder<Texture>& type)
{
    type.Name("Orbis.Texture");
    type.Loader([](const AssetFile& file) { return MakeRef<Texture>(Picture::Decode(file.Bytes(), file.Key())); }, true);
}

Texture::Texture(WithoutPixels, int width, int height)
{
    SetSize(width, height);
    Alive++;
}

Texture::Texture(int width, int height, TextureFormat format, TextureSampling sampling) : Texture(WithoutPixels{}, width, height)
{
    Layout = format;
    Sampling = sampling;
    Data.resize(RowBytes() * std::size_t(Rows));
}

Texture::Texture(Picture picture, TextureSampling sampling)
    : Texture(picture.Width(), picture.Height(), TextureFormat::Rgba8, sampling)
{
    Write(std::move(picture));
}

Texture::~Texture()
{
    Alive--;
}

int Texture::LiveCount()
{
    return Alive;
}

void Texture::SetSize(int width, int height)
{
    if (std::min(width, height) < 1 || std::max(width, height) > Picture::LongestSide)
        throw ArgumentError(
            fmt::format("A texture's sides go from 1 to {} pixels, not {} by {}", Picture::LongestSide, width, height));
    Columns = width;
    Rows = height;
}

std::size_t Texture::RowBytes() const
{
    return std::size_t(Columns) * FactsOf(Layout).PixelBytes;
}

void Texture::MarkRows(int first, int end)
{
    FirstChangedRow = FirstChangedRow < EndOfChangedRows ? std::min(FirstChangedRow, first) : first;
    EndOfChangedRows = std::max(EndOfChangedRows, end);
}

void Texture::Write(int x, int y, int width, int height, std::span<const std::uint8_t> bytes)
{
    if (Data.empty())
        throw InvalidOperationError("A render target can't be written from memory: copy a texture into it");
    const std::size_t pixelBytes = FactsOf(Layout).PixelBytes;
    const std::size_t givenRow = std::size_t(width) * pixelBytes;
    if (std::min({x, y, width, height}) < 0 || x + width > Columns || y + height > Rows
        || bytes.size() != givenRow * std::size_t(height))
        throw ArgumentError(fmt::format("{} bytes for {} by {} pixels at ({}, {}) don't fit a texture of {} by {}", bytes.size(),
            width, height, x, y, Columns, Rows));
    if (bytes.empty())
        return;
    for (int row = 0; row < height; row++)
        std::memcpy(&Data[std::size_t(y + row) * RowBytes() + std::size_t(x) * pixelBytes], &bytes[std::size_t(row) * givenRow],
            givenRow);
    MarkRows(y, y + height);
}

void Texture::Write(Picture picture)
{
    picture.MultiplyByAlpha();
    Write(0, 0, Columns, Rows, BytesOf(picture.Pixels()));
}

void Texture::Write(std::span<const Vector4> pixels)
{
    Write(0, 0, Columns, Rows, BytesOf(pixels));
}

void Texture::Clear()
{
    std::ranges::fill(Data, 0);
    Name.Release();
}

void Texture::Resize(int width, int height)
{
    const std::size_t oldRowBytes = RowBytes();
    const int keptRows = std::min(Rows, height);
    SetSize(width, height);
    std::vector<std::uint8_t> resized(RowBytes() * std::size_t(Rows));
    for (std::size_t row = 0; row < std::size_t(keptRows); row++)
        std::memcpy(&resized[row * RowBytes()], &Data[row * oldRowBytes], std::min(oldRowBytes, RowBytes()));
    Data = std::move(resized);
    Name.Release();
}

Picture Texture::Read()
{
    if (Layout != TextureFormat::Rgba8)
        throw InvalidOperationError("Only an Rgba8 texture can be read as a picture: use Bytes");
    Picture picture(Columns, Rows);
    std::memcpy(&picture.At(0, 0).r, Data.data(), Data.size());
    picture.DivideByAlpha();
    return picture;
}

void Texture::CreateOnDevice(const void* pixels)
{
    const FormatFacts& facts = FactsOf(Layout);
    glBindTexture(GL_TEXTURE_2D, Name.Create());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // With room for all levels from the start: the driver would make a second, larger texture when they come.
    const int levels = Sampling.HasMipMaps ? int(std::bit_width(unsigned(std::max(Columns, Rows)))) : 1;
    glTexStorage2D(GL_TEXTURE_2D, levels, GLenum(facts.Stored), Columns, Rows);
    if (pixels)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Columns, Rows, facts.Channels, facts.Given, pixels);
    const GLint near = Sampling.IsSmooth ? GL_LINEAR : GL_NEAREST;
    const GLint edge = Sampling.Repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, Sampling.HasMipMaps ? GL_LINEAR_MIPMAP_LINEAR : near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
}

void Texture::Bind()
{
    if (Name) {
        glBindTexture(GL_TEXTURE_2D, *Name);
        if (FirstChangedRow == EndOfChangedRows)
            return;
        const FormatFacts& facts = FactsOf(Layout);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, FirstChangedRow, Columns, EndOfChangedRows - FirstChangedRow, facts.Channels,
            facts.Given, &Data[std::size_t(FirstChangedRow) * RowBytes()]);
    } else {
        CreateOnDevice(Data.data());
    }
    if (Sampling.HasMipMaps)
        glGenerateMipmap(GL_TEXTURE_2D);
    FirstChangedRow = 0;
    EndOfChangedRows = 0;
}

} // namespace Orbis
