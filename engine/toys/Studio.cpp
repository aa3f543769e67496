#include "engine/toys/Studio.h"

#include "engine/assets/Assets.h"
#include "engine/toys/Puppet.h"
#include "engine/toys/ToyBox.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

namespace Orbis {

namespace {

constexpr float FieldOfView = glm::radians(24.0f);
constexpr float SunWidth = 0.3f;

/// Brighter than any day, so that toys stand out on pale cards.
constexpr Lighting StudioLight{.Direction = {0.42f, -0.75f, 0.85f},
    .Sun = {0.58f, 0.52f, 0.38f},
    .FromAbove = {0.68f, 0.60f, 0.74f},
    .FromBelow = {0.74f, 0.56f, 0.56f},
    .Zenith = {0.30f, 0.62f, 0.98f},
    .Horizon = {0.84f, 0.94f, 1.0f}};

/// Evenly scattered numbers from -0.5 to 0.5, without the clumps of chance.
float Scatter(int index, int base)
{
    float sum = 0;
    for (float part = 1.0f / float(base); index > 0; index /= base, part /= float(base))
        sum += part * float(index % base);
    return sum - 0.5f;
}

/// Adds up drawings whose pixels are either clear or opaque. Light adds up linearly, and the shaders took its root.
class Exposure {
public:
    explicit Exposure(Vector2Int size) : Size(size), Sums(std::size_t(size.x) * std::size_t(size.y), Vector4(0)) {}

    void Add(const Picture& drawing)
    {
        Count++;
        for (std::size_t index = 0; index < Sums.size(); index++) {
            const Vector4 pixel = Vector4(drawing.Pixels()[index]) / 255.0f;
            Sums[index] += Vector4(Vector3(pixel) * Vector3(pixel), pixel.a);
        }
    }

    Picture Develop() const
    {
        Picture picture(Size.x, Size.y);
        for (std::size_t index = 0; index < Sums.size(); index++)
            if (const Vector4 sum = Sums[index]; sum.a > 0)
                picture.Pixels()[index] = Colour::FromVector({glm::sqrt(Vector3(sum) / sum.a), sum.a / float(Count)}).ToBytes();
        return picture;
    }

private:
    Vector2Int Size;
    std::vector<Vector4> Sums;
    int Count = 0;
};

} // namespace

Studio::Studio(ToyBox& toys) : Toys(toys)
{
    Brush.Keywords.SetKeyword("_FINE", true);
    Brush.UnseenError = 0; // merged drawings show parts of a pixel
}

Vector2Int Studio::SizeOf(const Authored& motif, int height)
{
    const Vector2 own = motif.Has("Size") ? motif["Size"].Vector<2>() : Vector2(256);
    if (std::min(own.x, own.y) < 1)
        motif["Size"].Fail("a size of at least one pixel");
    return height > 0 ? Vector2Int(std::max(1L, std::lround(own.x / own.y * float(height))), height) : Vector2Int(own);
}

Vector3 Studio::SetUpMesh(const Authored& motif, const Matrix& turn, float aspect)
{
    const Ref<Mesh> mesh = Toys.ReadMesh(motif["Mesh"]);
    const MeshShape& shape = mesh->Shape(List.Detail);
    const Matrix place
        = glm::scale(turn, Vector3(1 / std::max(shape.Radius, 1e-3f))); // shadows as soft on a coin as on an island
    List.Objects.push_back({mesh.Get(), List.Detail, Look.Get(), place, Toys.ReadTints(motif), true});

    std::vector<Vector3> points;
    Vector2 low(1e6f);
    Vector2 high(-1e6f);
    for (const MeshVertex& vertex : shape.Data.Vertices) {
        points.emplace_back(place * Vector4(vertex.Position, 1));
        low = glm::min(low, Vector2(points.back()));
        high = glm::max(high, Vector2(points.back()));
    }
    Vector3 eye((low + high) / 2.0f, -1);
    const float room = std::tan(FieldOfView / 2) * motif.Number("Fill", 0.94f);
    for (const Vector3& point : points)
        eye.z = std::min(eye.z, point.z - std::max(std::abs(point.x - eye.x) / aspect, std::abs(point.y - eye.y)) / room);
    return eye;
}

Vector3 Studio::SetUpFellow(const Authored& motif, const Matrix& turn)
{
    const FigureKind& kind = Toys.Fellow();
    Puppet puppet(kind, kind.Look(motif["Look"].Text()), kind.Move(motif.Text("Move", "Idle")));
    puppet.SetTime(motif.Number("Time", 0));
    puppet.AddTo(List, {.Detail = List.Detail, .Look = Look.Get(), .World = turn, .CastsShadow = true});
    // Portraits don't fit themselves to the picture: heads must stay where they are when the wear changes.
    const Vector3 frame = motif.Has("Frame") ? motif["Frame"].Vector<3>() : Vector3(0, 1.03f, 2.3f);
    return {frame.x, frame.y, -frame.z / 2 / std::tan(FieldOfView / 2) - 0.5f};
}

/// Merges drawings that are each a part of a pixel and a little sun apart: clean edges, soft shadows.
Picture Studio::Expose(Vector3 eye, Vector2Int size)
{
    const int drawings = size.y > 128 ? 16 : 12; // on small icons nobody can tell more apart
    const Surface film = Film.Prepare({size.x, size.y});
    const Matrix projection = glm::perspectiveLH_NO(FieldOfView, float(size.x) / float(size.y), 0.1f, 200.0f);
    Lighting light = StudioLight;
    light.ShadowDistance = -eye.z;
    Exposure exposure(size);
    for (int index = 1; index <= drawings; index++) {
        const Vector2 shift = Vector2(Scatter(index, 2), Scatter(index, 3)) * 2.0f / Vector2(size);
        const Vector3 sunShift(Scatter(index, 5), Scatter(index, 7), Scatter(index, 11));
        light.Direction = glm::normalize(StudioLight.Direction) + sunShift * SunWidth;
        const Viewpoint viewpoint{
            glm::translate(Matrix(1), -eye), glm::translate(Matrix(1), {shift, 0}) * projection, Colour::Clear()};
        Brush.Draw(List, viewpoint, light, film);
        exposure.Add(film.Read());
    }
    Film.Release();
    return exposure.Develop();
}

Picture Studio::Take(const Authored& motif, Vector2Int size)
{
    const Vector3 angles = motif.Has("Turn") ? motif["Turn"].Vector<3>() : Vector3(12, 25, 0);
    // Rolled and tipped as the viewer sees it, so the toy's own turn comes first.
    const Quaternion turn = FromAngles({0, 180, angles.z}) * FromAngles({angles.x, 0, 0}) * FromAngles({0, angles.y, 0});
    Look = Assets::Current().Load<Material>(motif.Text("Material", "shaders/Toy.glsl"));
    List = {.Detail = size.y > 128 ? 2.0f : 1.5f};
    const Vector3 eye = motif.Has("Look") ? SetUpFellow(motif, glm::mat4_cast(turn))
                                          : SetUpMesh(motif, glm::mat4_cast(turn), float(size.x) / float(size.y));
    return Expose(eye, size);
}

} // namespace Orbis
