/*
 * Decodes PNG and JPEG bytes into four-byte pixels, encodes them as PNG and converts colours to
 * and from the form multiplied by alpha. Pixels lie in one array from the bottom row up, whereas
 * the image library counts rows from the top, so decoding and encoding both turn the rows over.
 * Input that can't be used ends in an exception, never in a partly filled picture.
 */
#include "engine/graphics/Picture.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <climits>
#include <cstring>
#include <memory>

namespace Orbis {

Picture::Picture(int width, int height, PackedColour fill) : Columns(width), Rows(height)
{
    if (width < 0 || height < 0)
        throw ArgumentError(fmt::format("A picture can't be {} by {} pixels", width, height));
    Data.assign(std::size_t(width) * std::size_t(height), fill);
}

std::size_t Picture::IndexOf(int x, int y) const
{
    // Both coordinates are checked, since x = Columns would otherwise land silently on the first
    // pixel of the next row.
    if (x < 0 || x >= Columns || y < 0 || y >= Rows)
        throw ArgumentError(fmt::format("({}, {}) is outside a picture of {} by {} pixels", x, y, Columns, Rows));
    return std::size_t(y) * std::size_t(Columns) + std::size_t(x);
}

// One counter for each thread, so counting needs no lock.
static thread_local int Decoded = 0;

int Picture::DecodedOnThisThread()
{
    return Decoded;
}

Picture Picture::Decode(std::string_view bytes, const std::string& name)
{
    // Counted before any check, so refused bytes count as well.
    Decoded++;
    const auto refusal = [&](std::string_view reason) { return DataError(fmt::format("{}: {}", name, reason)); };
    // The library reads more formats, some of them without any mark, so that it would take noise for a picture.
    if (!bytes.starts_with("\x89PNG") && !bytes.starts_with("\xFF\xD8"))
        throw refusal("neither a PNG nor a JPEG picture");

    const auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
    // The library takes the length as an int, so anything beyond INT_MAX bytes is cut off rather
    // than wrapped to a negative number.
    const int size = int(std::min<std::size_t>(bytes.size(), INT_MAX));
    int width = 0;
    int height = 0;
    int channels = 0;
    // Reads only the head, so the limit on the sides is tested before the pixels are unpacked.
    if (!stbi_info_from_memory(data, size, &width, &height, &channels))
        throw refusal("a broken picture (its head can't be read)");
    if (width > LongestSide || height > LongestSide)
        throw refusal(fmt::format("a picture of {} by {} pixels, but no side may be above {}", width, height, LongestSide));

    // The 4 asks for red, green, blue and alpha whatever the file holds, which the row copy below
    // relies on. The pointer frees the library's memory even if making the picture throws.
    const std::unique_ptr<stbi_uc, void (*)(void*)> fromTop(
        stbi_load_from_memory(data, size, &width, &height, &channels, 4), stbi_image_free);
    if (!fromTop) {
        const char* reason = stbi_failure_reason();
        throw refusal(fmt::format("a broken picture ({})", reason ? reason : "unreadable"));
    }
    Picture picture(width, height);
    const std::size_t rowBytes = std::size_t(width) * sizeof(PackedColour);
    // With a height of 3, the file's row 0 goes to y = 2 and its row 2 to y = 0.
    for (int y = 0; y < height; y++)
        std::memcpy(&picture.At(0, height - 1 - y).r, fromTop.get() + std::size_t(y) * rowBytes, rowBytes);
    return picture;
}

std::string Picture::ToPng() const
{
    std::vector<PackedColour> fromTop;
    fromTop.reserve(Data.size());
    for (int y = Rows - 1; y >= 0; y--) {
        const auto row = Pixels().subspan(std::size_t(y) * std::size_t(Columns), std::size_t(Columns));
        fromTop.insert(fromTop.end(), row.begin(), row.end());
    }
    std::string file;
    const auto append = [](void* to, void* bytes, int count) {
        static_cast<std::string*>(to)->append(static_cast<const char*>(bytes), std::size_t(count));
    };
    // The library hands over the file in pieces, which are appended in turn. An empty picture is
    // refused before the library is called.
    if (IsEmpty() || !stbi_write_png_to_func(append, &file, Columns, Rows, 4, fromTop.data(), Columns * 4))
        throw InvalidOperationError(fmt::format("No PNG can be made of {} by {} pixels", Columns, Rows));
    return file;
}

void Picture::MultiplyByAlpha()
{
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives (25600 + 127) / 255 = 100. At alpha
    // 0 the colour becomes 0 and can't be regained.
    for (PackedColour& pixel : Data)
        if (pixel.a < 255)
            for (int channel = 0; channel < 3; channel++)
                pixel[channel] = std::uint8_t((pixel[channel] * pixel.a + 127) / 255);
}

void Picture::DivideByAlpha()
{
    // Not an exact inverse: 100 at alpha 128 gives (25500 + 64) / 128 = 199, where 200 went in.
    // The limit of 255 catches channels greater than their alpha, and alpha 0 is left out as it
    // would divide by zero.
    for (PackedColour& pixel : Data)
        if (pixel.a > 0 && pixel.a < 255)
            for (int channel = 0; channel < 3; channel++)
                pixel[channel] = std::uint8_t(std::min(255, (pixel[channel] * 255 + pixel.a / 2) / pixel.a));
}

} // namespace Orbis
