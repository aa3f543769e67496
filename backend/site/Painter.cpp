#include "backend/site/Painter.h"

#include "engine/base/Colour.h"
#include "engine/base/Errors.h"

#include <complex>
#include <numbers>
#include <stb_image_write.h>

namespace Kwex::Backend {

namespace {

// As complex numbers, turning and scaling are one multiplication.
using Point = std::complex<double>;
using Outline = std::vector<Point>;

constexpr int LinesPerPixel = 4;
constexpr int CornerSteps = 16;
constexpr int DeepestNesting = 8;

struct Placing {
    Point Origin;
    Point Unit;
    std::string Colour;

    Point operator()(Point point) const { return Origin + Unit * point; }
};

Outline Rounded(Point half, Point radius)
{
    Outline outline;
    for (int corner = 0; corner < 4; ++corner) {
        const Point inner = half - radius;
        const Point centre(corner == 0 || corner == 3 ? inner.real() : -inner.real(), corner < 2 ? inner.imag() : -inner.imag());
        for (int step = 0; step <= CornerSteps; ++step) {
            const double angle = (corner + 1.0 * step / CornerSteps) * std::numbers::pi / 2;
            outline.push_back(centre + Point(radius.real() * std::cos(angle), radius.imag() * std::sin(angle)));
        }
    }
    return outline;
}

Outline OutlineOf(const Shape& shape)
{
    if (!shape.Ellipse.empty()) {
        const Point radius(shape.Ellipse.front(), shape.Ellipse.back());
        return Rounded(radius, radius);
    }
    if (!shape.Box.empty())
        return Rounded({shape.Box.at(0), shape.Box.at(1)}, {shape.Box.at(2), shape.Box.at(2)});
    Outline outline;
    for (std::size_t index = 0; index + 1 < shape.Polygon.size(); index += 2)
        outline.emplace_back(shape.Polygon[index], shape.Polygon[index + 1]);
    return outline;
}

std::vector<double> Crossings(const Outline& outline, double y)
{
    std::vector<double> crossings;
    Point from = outline.back();
    for (const Point& to : outline) {
        if ((from.imag() <= y) != (to.imag() <= y))
            crossings.push_back(std::lerp(from.real(), to.real(), (y - from.imag()) / (to.imag() - from.imag())));
        from = to;
    }
    std::ranges::sort(crossings);
    return crossings;
}

class Sheet {
public:
    Sheet(int width, int height) : Width(width), Height(height), Pixels(static_cast<std::size_t>(width * height) * Channels) {}

    void Draw(const Gallery& gallery, const std::vector<Shape>& shapes, const Placing& outer, int depth = 0)
    {
        if (depth > DeepestNesting)
            throw Orbis::DataError("pictures.json: a drawing holds itself.");
        for (const Shape& shape : shapes) {
            const Placing placing{
                outer(shape.At.empty() ? Point() : Point(shape.At.at(0), shape.At.at(1))),
                outer.Unit * std::polar(shape.Scale, shape.Turn * std::numbers::pi / 180),
                shape.Colour.empty() ? outer.Colour : shape.Colour,
            };
            if (!shape.Drawing.empty()) {
                Draw(gallery, gallery.Drawings.at(shape.Drawing), placing, depth + 1);
                continue;
            }
            Outline outline = OutlineOf(shape);
            std::ranges::transform(outline, outline.begin(), placing);
            Fill(outline, placing.Colour);
        }
    }

    void Fill(const Outline& outline, const std::string& colourText)
    {
        const auto colour = Orbis::Colour::Parse(colourText);
        if (!colour || outline.empty())
            throw Orbis::DataError("pictures.json: a shape needs an outline and a colour such as \"#FFC52E\".");
        const auto [top, bottom] = std::ranges::minmax(outline, {}, [](Point point) { return point.imag(); });
        std::vector<float> cover(Width);
        for (int y = std::max(0, static_cast<int>(top.imag())); y < Height && y <= bottom.imag(); ++y) {
            const auto [left, right] = Cover(outline, y, cover);
            for (int x = left; x < right; ++x)
                Blend(&Pixels[(y * Width + x) * Channels], *colour, std::exchange(cover[x], 0.f) * colour->A);
        }
    }

    std::string ToPng() const
    {
        std::string png;
        const auto append = [](void* text, void* bytes, int count) {
            static_cast<std::string*>(text)->append(static_cast<char*>(bytes), count);
        };
        stbi_write_png_to_func(append, &png, Width, Height, Channels, Pixels.data(), 0);
        return png;
    }

private:
    static constexpr int Channels = 3;

    /// Adds how much of each pixel of a row lies inside, and gives the stretch that it touched.
    std::pair<int, int> Cover(const Outline& outline, int y, std::vector<float>& cover) const
    {
        std::pair touched(Width, 0);
        for (int line = 0; line < LinesPerPixel; ++line) {
            const std::vector<double> crossings = Crossings(outline, y + (line + 0.5) / LinesPerPixel);
            for (std::size_t index = 0; index + 1 < crossings.size(); index += 2) {
                const double from = std::clamp<double>(crossings[index], 0, Width);
                const double to = std::clamp<double>(crossings[index + 1], 0, Width);
                const int end = static_cast<int>(std::ceil(to));
                for (int x = static_cast<int>(from); x < end; ++x)
                    cover[x] += static_cast<float>((x + 1 < to ? x + 1 : to) - (x > from ? x : from)) / LinesPerPixel;
                touched = {std::min(touched.first, static_cast<int>(from)), std::max(touched.second, end)};
            }
        }
        return touched;
    }

    static void Blend(unsigned char* pixel, const Orbis::Colour& colour, float share)
    {
        for (const float channel : {colour.R, colour.G, colour.B}) {
            *pixel = static_cast<unsigned char>(*pixel + (channel * 255 - *pixel) * share + 0.5f);
            ++pixel;
        }
    }

    int Width;
    int Height;
    std::vector<unsigned char> Pixels;
};

} // namespace

std::string Paint(const Gallery& gallery, const Picture& picture)
{
    const Point size(picture.Width, picture.Height);
    Sheet sheet(picture.Width, picture.Height);
    sheet.Fill({0, size.real(), size, size - size.real()}, picture.Ground);
    sheet.Draw(gallery, picture.Shapes, {size / 2.0, size.imag() / 100, ""});
    return sheet.ToPng();
}

} // namespace Kwex::Backend
