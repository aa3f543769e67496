#include "engine/toys/Puppet.h"

namespace Orbis {

Puppet::Puppet(const FigureKind& kind, FigureLook look, const FigureMove& move)
    : Look(std::move(look)), Kind(&kind), Move(&move), FadedFrom(kind.Parts.size()), Places(kind.Parts.size())
{
}

void Puppet::Play(const FigureMove& move, float fade)
{
    for (std::size_t part = 0; part < FadedFrom.size(); part++)
        FadedFrom[part] = PoseOf(part);
    Move = &move;
    Time = 0;
    FadeLength = fade;
}

void Puppet::SetTime(float seconds)
{
    Time = std::max(seconds, 0.0f);
}

PartPose Puppet::PoseOf(std::size_t part) const
{
    const float passes = Time / Move->Length;
    const float share = Move->Loops ? passes - std::floor(passes) : std::min(passes, 1.0f);
    PartPose pose{};
    for (const FigureCurve& curve : Move->Curves)
        if (curve.Part == part)
            pose[std::size_t(curve.What)] = curve.At(share, Move->Loops);
    if (Time < FadeLength)
        for (std::size_t channel = 0; channel < pose.size(); channel++)
            pose[channel] = glm::mix(FadedFrom[part][channel], pose[channel], Time / FadeLength);
    return pose;
}

Matrix Puppet::LocalPlaceOf(std::size_t part) const
{
    const auto [x, y, z, pitch, yaw, roll, squash, open] = PoseOf(part);
    const FigurePart& rest = Kind->Parts[part];
    const float height = std::max(1 - squash, 0.01f);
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
        Places[index] = (part.On ? Places[*part.On] : whole.World) * LocalPlaceOf(index);
        if (const Ref<Mesh>& mesh = Move->Faces[index] ? Move->Faces[index] : Look.Wear.at(index))
            list.Objects.push_back({mesh.Get(), whole.Detail, whole.Look, Places[index], Look.Tints,
                whole.CastsShadow && part.CastsShadow, whole.Sorting});
    }
}

} // namespace Orbis
