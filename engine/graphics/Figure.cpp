/*
 * Shows a puppet that is made on first need and posed at the figure's own time. Requests go
 * through Posed, which builds the body if there is none and sets it to Time, so they need no
 * earlier call. Changed members drop the body, and the next one looks up both names afresh.
 */
#include "engine/graphics/Figure.h"

#include "engine/base/Console.h"
#include "engine/graphics/toys/ToyBox.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

static const FigureKind& Fellow()
{
    return Engine::Get<ToyBox>().Fellow();
}

void Figure::Describe(TypeBuilder<Figure>& type)
{
    type.Name("Orbis.Figure");
    type.Base<Drawable>();
    type.Member("Look", &Figure::LookName);
    type.Member("Move", &Figure::MoveName);
    type.Member("Time", &Figure::Time);
    type.Member("Speed", &Figure::Speed);
    type.Member("Detail", &Figure::Detail);
}

void Figure::OnMembersChanged()
{
    Drawable::OnMembersChanged();
    Body.reset();
    Posed(); // so that a wrong name shows when the file is read
}

Puppet& Figure::Posed()
{
    if (!Body) {
        // What stands in for a wrong name, which is thus reported only once.
        const std::string look = std::exchange(LookName, "Plain");
        const std::string move = std::exchange(MoveName, "Idle");
        Body.emplace(Fellow(), Fellow().Look(LookName), Fellow().Move(MoveName));
        // SetLook calls Posed again, which finds the body in place by now; without the emplace
        // above it the two would call each other without end.
        Guard([&] { SetLook(look); });
        Guard([&] {
            Body->Play(Fellow().Move(move), 0);
            // Stored last, so that a failed lookup leaves Idle here.
            MoveName = move;
        });
    }
    Body->SetTime(Time);
    return *Body;
}

void Figure::SetLook(const std::string& look)
{
    // Replaces the whole look, tints and worn meshes included, so SetTints and Wear belong after
    // it.
    Posed().Look = Fellow().Look(look);
    LookName = look;
}

void Figure::SetTints(Colour first, Colour second)
{
    Posed().Look.Tints = {first.ToBytes(), second.ToBytes()};
}

void Figure::Wear(std::string_view part, Ref<Mesh> mesh)
{
    Posed().Look.Wear[Fellow().PartIndex(part)] = mesh;
}

void Figure::Play(const std::string& move, float fade)
{
    Posed().Play(Fellow().Move(move), fade);
    MoveName = move;
    Time = 0;
}

bool Figure::HasMoveEnded()
{
    return Posed().HasEnded();
}

Matrix Figure::PlaceOf(std::string_view part)
{
    return Owner().LocalToWorld() * Posed().PlaceOf(Fellow().PartIndex(part));
}

void Figure::OnUpdate()
{
    // Only the number moves on, the pose follows at the next Posed. At speed 0.5 a frame of 0.02 s
    // adds 0.01 s.
    Time += Clock::Current().FrameSeconds() * Speed;
}

void Figure::Collect(DrawList& list, Sorting sorting)
{
    Posed().AddTo(list, {nullptr, &MaterialInUse(), Owner().LocalToWorld(), {}, CastsShadow, sorting}, list.Detail * Detail);
}

} // namespace Orbis
