/*
 * Reads an SVG path from front to back and passes its outline on to a distance field. Each round
 * of Read takes one command letter, or repeats the last one if numbers follow, and Draw reads as
 * many numbers as that command needs. Pen, Begin and Handle stay in the path's own units from one
 * command to the next, and points are scaled and turned upright only on their way to the field.
 * Text that cannot be read ends in a FormatError, with what came before already drawn.
 */
#include "engine/text/IconPath.h"

#include "engine/base/Errors.h"
#include "engine/text/DistanceField.h"

#include <glm/gtc/constants.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <string>

namespace Orbis {

namespace {

class PathReader {
public:
    PathReader(std::string_view path, float size, float pixels, DistanceField& field)
        : Rest(path), Size(size), Scale(pixels / size), Field(field)
    {
    }

    void Read()
    {
        // A path that begins with a number leaves the command at 0, which Draw refuses as unknown.
        for (char command = 0; SkipSpace();) {
            if (std::isalpha(static_cast<unsigned char>(Rest[0]))) {
                command = Rest[0];
                Rest.remove_prefix(1);
            } else if (command == 'M' || command == 'm') {
                command--; // more points after a move are lines: 'L' and 'l' stand just before
            } else if (command == 'Z' || command == 'z') {
                // 'Z' reads no numbers, so repeating it would never get past them and the loop
                // would not end.
                throw FormatError("a path has numbers after its end");
            }
            Draw(command);
        }
    }

private:
    bool SkipSpace()
    {
        // Where only blanks are left nothing is found, and the smaller value, the size, removes
        // them all.
        Rest.remove_prefix(std::min(Rest.find_first_not_of(" ,\t\n"), Rest.size()));
        return !Rest.empty();
    }

    float Number()
    {
        SkipSpace();
        float number = 0;
        // Stops at the first character that cannot belong to the number, so "1.5.5" gives 1.5 and
        // then 0.5.
        const auto [end, error] = std::from_chars(Rest.data(), Rest.data() + Rest.size(), number);
        if (error != std::errc())
            throw FormatError("a path lacks a number at \"" + std::string(Rest.substr(0, 20)) + '"');
        Rest.remove_prefix(std::size_t(end - Rest.data()));
        return number;
    }

    /// Written without a space after it: "a8 8 0 01.5.5".
    bool Flag()
    {
        SkipSpace();
        // Looks at one character only. Read as a number, "01.5" would swallow both flags and the
        // coordinate after them.
        const bool set = !Rest.empty() && Rest[0] == '1';
        Rest.remove_prefix(std::min<std::size_t>(1, Rest.size()));
        return set;
    }

    Vector2 Point()
    {
        const float x = Number();
        return Vector2{x, Number()} + Origin;
    }

    // Paths count y downwards, the field upwards. At a size of 256 drawn as 96 pixels, y = 64
    // becomes (256 - 64) * 0.375 = 72.
    Vector2 Placed(Vector2 p) const { return Vector2{p.x, Size - p.y} * Scale; }

    void LineTo(Vector2 to) { Field.LineTo(Placed(Pen = to)); }

    void CurveTo(Vector2 by, Vector2 by2, Vector2 to)
    {
        Field.CurveTo(Placed(by), Placed(by2), Placed(to));
        Handle = by2;
        Pen = to;
    }

    void Draw(char command)
    {
        const bool relative = command >= 'a';
        // Fixed before any point is read: all points of a relative curve count from where it
        // starts, not from each other.
        Origin = relative ? Pen : Vector2{0};
        // Has to be worked out before the pen moves. After anything but a curve the handle is the
        // pen itself, and so is its mirror image.
        const Vector2 mirrored = 2.0f * Pen - Handle;
        // Clears the bit that tells small letters from capitals: 'c' is 99, 'C' 67.
        switch (command & ~32) {
        case 'M':
            Begin = Pen = Point();
            Field.MoveTo(Placed(Pen));
            break;
        case 'L':
            LineTo(Point());
            break;
        case 'H':
            LineTo({Number() + Origin.x, Pen.y});
            break;
        case 'V':
            LineTo({Pen.x, Number() + Origin.y});
            break;
        case 'C': {
            const Vector2 by = Point(), by2 = Point();
            // Curves return rather than break, or the line after the switch would overwrite the
            // handle that a following 'S' or 'T' mirrors.
            return CurveTo(by, by2, Point());
        }
        case 'S': {
            const Vector2 by2 = Point();
            return CurveTo(mirrored, by2, Point());
        }
        case 'Q':
        case 'T': {
            const Vector2 by = (command & ~32) == 'Q' ? Point() : mirrored, to = Point();
            Field.CurveTo(Placed(by), Placed(to));
            Handle = by;
            Pen = to;
            return;
        }
        case 'A':
            DrawArc();
            break;
        case 'Z':
            // Takes the pen back as well, so that a relative command after the end counts from the
            // outline's beginning.
            LineTo(Begin);
            break;
        default:
            throw FormatError(std::string("a path has the unknown command ") + command);
        }
        Handle = Pen; // curves that mirror the last handle start straight after anything else
    }

    void DrawArc()
    {
        Vector2 radii{Number(), 0};
        radii.y = Number();
        const float lean = glm::radians(Number());
        const bool isLong = Flag(), isClockwise = Flag();
        const Vector2 from = Pen, to = Point();
        // In a space where the ellipse is a circle around the origin's shift.
        const float c = std::cos(lean), s = std::sin(lean);
        // Undoes the lean and divides by the radii, which makes the ellipse a circle of radius 1.
        const auto straighten = [&](Vector2 p) { return Vector2{c * p.x + s * p.y, c * p.y - s * p.x} / radii; };
        const Vector2 a = straighten(from), b = straighten(to), half = (b - a) / 2.0f;
        const float square = glm::dot(half, half);
        if (square <= 0)
            return;
        const float grow = std::max(1.0f, std::sqrt(square)); // radii too small for the way grow
        // How far the middle lies from that of the chord, in half chords. For a chord of length 1,
        // `square` is 0.25 and this is the root of 3. The sign picks one of the two circles
        // through both ends, and the 0 catches rounding below the root.
        const float away = std::sqrt(std::max(0.0f, grow * grow / square - 1)) * (isLong == isClockwise ? -1.0f : 1.0f);
        const Vector2 middle = (a + b) / 2.0f + Vector2{-half.y, half.x} * away;
        const float begin = std::atan2(a.y - middle.y, a.x - middle.x);
        float turn = std::atan2(b.y - middle.y, b.x - middle.x) - begin;
        // The difference of two angles may go the wrong way round. A clockwise arc with a turn of
        // -1 gets a full turn added and becomes 5.28.
        if (isClockwise != (turn > 0))
            turn += isClockwise ? glm::two_pi<float>() : -glm::two_pi<float>();
        // Eight lines per radian: a quarter turn gets 12.
        const int steps = std::max(2, int(std::abs(turn) * 8));
        for (int i = 1; i < steps; i++) {
            const float angle = begin + turn * float(i) / float(steps);
            const Vector2 p = (middle + Vector2{std::cos(angle), std::sin(angle)} * grow) * radii;
            LineTo({c * p.x - s * p.y, s * p.x + c * p.y});
        }
        // Uses the given end rather than a computed one, so that rounding leaves no gap.
        LineTo(to);
    }

    std::string_view Rest;
    const float Size, Scale;
    DistanceField& Field;
    Vector2 Pen{0}, Begin{0}, Handle{0};
    Vector2 Origin{0}; // what the command's points count from
};

} // namespace

void DrawIconPath(std::string_view path, float size, float pixels, DistanceField& field)
{
    PathReader(path, size, pixels, field).Read();
}

} // namespace Orbis
