/*
 * Poses a figure's parts from the curves of a move and adds them to a draw list. PoseOf reads the
 * main move and a running fade, LocalPlaceOf lays the overlays over that and makes a matrix, and
 * PlaceOf and AddTo carry it through the parts it hangs on. Poses are worked out anew at each
 * call, so set the times and Overlays before drawing.
 */
#include "engine/toys/Puppet.h"

namespace Orbis {

Puppet::Puppet(const FigureKind& kind, FigureLook look, const FigureMove& move)
    : Look(std::move(look)), Kind(&kind), Move(&move), FadedFrom(kind.Parts.size()), Places(kind.Parts.size())
{
}

void Puppet::Play(const FigureMove& move, float fade)
{
    // Kept before Move and the times change, since PoseOf reads them. A fade cut short goes on
    // from its mixed pose; overlays stay out of it.
    for (std::size_t part = 0; part < FadedFrom.size(); part++)
        FadedFrom[part] = PoseOf(part);
    Move = &move;
    Time = 0;
    Age = 0;
    FadeLength = fade;
}

void Puppet::SetTime(float seconds, float age)
{
    Age = std::max(age, 0.0f);
    Time = std::max(seconds, 0.0f);
}

static void Blend(PartPose& pose, std::size_t part, const MoveOverlay& overlay)
{
    const FigureMove& move = *overlay.Move;
    const float passes = overlay.Time / move.Length;
    // At 2.5 seconds, a move of 2 seconds gives 0.25 if it loops, else 1, its last pose.
    const float share = move.Loops ? passes - std::floor(passes) : std::min(passes, 1.0f);
    for (const FigureCurve& curve : move.Curves)
        if (curve.Part == part) {
            float& value = pose[std::size_t(curve.What)];
            value = glm::mix(value, curve.At(share, move.Loops), overlay.Weight);
        }
}

PartPose Puppet::PoseOf(std::size_t part) const
{
    PartPose pose{};
    Blend(pose, part, {Move, Time, 1});
    // Age is never below 0, so a FadeLength of 0 skips the division.
    if (Age < FadeLength)
        for (std::size_t channel = 0; channel < pose.size(); channel++)
            pose[channel] = glm::mix(FadedFrom[part][channel], pose[channel], Age / FadeLength);
    return pose;
}

const Ref<Mesh>& Puppet::MeshOf(std::size_t part) const
{
    // Meshes can't be mixed, so the topmost overlay past half weight that has a face here wins
    // outright.
    for (auto overlay = Overlays.rbegin(); overlay != Overlays.rend(); ++overlay)
        if (overlay->Weight > 0.5f && overlay->Move->Faces[part])
            return overlay->Move->Faces[part];
    return Move->Faces[part] ? Move->Faces[part] : Look.Wear.at(part);
}

Matrix Puppet::LocalPlaceOf(std::size_t part) const
{
    PartPose pose = PoseOf(part);
    for (const MoveOverlay& overlay : Overlays)
        Blend(pose, part, overlay);
    const auto [x, y, z, pitch, yaw, roll, squash, open] = pose;
    const FigurePart& rest = Kind->Parts[part];
    const float height = std::max(1 - squash, 0.01f);
    // Keeps the volume: a squash of 0.19 leaves a height of 0.81 and widens both other axes by 1 /
    // 0.9.
    const float width = 1 / std::sqrt(height);
    const glm::mat3 turn = glm::mat3_cast(FromAngles(rest.Turn + Vector3(pitch, yaw, roll)));
    return {Vector4(turn[0] * width, 0), Vector4(turn[1] * (height * (1 + open)), 0), Vector4(turn[2] * width, 0),
        Vector4(rest.Place + Vector3(x, y, z), 1)};
}

Matrix Puppet::PlaceOf(std::size_t part) const
{
    const std::optional<std::size_t> on = Kind->Parts.at(part).On;
    return on ? PlaceOf(*on) * LocalPlaceOf(part) : LocalPlaceOf(part);
}

void Puppet::AddTo(DrawList& list, const DrawnObject& whole)
{
    for (std::size_t index = 0; index < Places.size(); index++) {
        const FigurePart& part = Kind->Parts[index];
        // Reads the parent's place from this same pass, so a part must stand after the one it
        // hangs on.
        Places[index] = (part.On ? Places[*part.On] : whole.World) * LocalPlaceOf(index);
        if (const Ref<Mesh>& mesh = MeshOf(index))
            list.Objects.push_back({mesh.Get(), whole.Detail, whole.Look, Places[index], Look.Tints,
                whole.CastsShadow && part.CastsShadow, whole.Sorting});
    }
}

} // namespace Orbis
