/*
 * Draws one fellow by keeping a puppet in step with the names of a look and a move and with the
 * time. The methods reach the puppet through Posed(), which makes it if there is none and sets its
 * time before handing it out. Changed members drop the puppet, so that the next use builds it from
 * the names again.
 */
#include "engine/toys/Figure.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/toys/ToyBox.h"

namespace Orbis {

static const FigureKind& Fellow()
{
    return Engine::Get<ToyBox>().Fellow();
}

void Figure::Describe(TypeBuilder<Figure>& type)
{
    type.Name("Orbis.Figure");
    type.Base<Drawable>();
    type.Shorthand({"Look", "Move"}, &Figure::ReadNames);
    type.Member("Look", &Figure::LookName);
    type.Member("Move", &Figure::MoveName);
    type.Member("Time", &Figure::Time);
    type.Member("Speed", &Figure::Speed);
    type.Member("Detail", &Figure::Detail);
}
LIST_TYPE(Figure);

void Figure::OnMembersChanged()
{
    Drawable::OnMembersChanged();
    // What SetTint, Wear and Overlays have put on the puppet goes with it.
    Body.reset();
}

void Figure::ReadNames(const Authored& text)
{
    LookName = text.Text("Look", LookName);
    MoveName = text.Text("Move", MoveName);
    // Checked while reading, so that a wrong name fails at its place in the text and not at the
    // first drawing.
    if (!Fellow().Looks.contains(LookName))
        text["Look"].Fail(std::string("a look of ") + ToyRecipes::FellowKey);
    if (!Fellow().Moves.contains(MoveName))
        text["Move"].Fail(std::string("a move of ") + ToyRecipes::FellowKey);
}

Puppet& Figure::Posed()
{
    if (!Body)
        Body.emplace(Fellow(), Fellow().Look(LookName), Fellow().Move(MoveName));
    Body->SetTime(Time, Time + AgeBeyondTime);
    return *Body;
}

void Figure::SetLook(const std::string& look)
{
    // An unknown name throws here, before LookName changes.
    Posed().Look = Fellow().Look(look);
    LookName = look;
}

void Figure::SetTint(Colour first)
{
    Posed().Look.Tints.A = first.ToBytes();
}

void Figure::Wear(std::string_view part, Ref<Mesh> mesh)
{
    Posed().Look.Wear[Fellow().PartIndex(part)] = mesh;
}

void Figure::Play(const std::string& move, float fade)
{
    // Posed() brings the puppet up to the present time first, so the fade starts from the pose as
    // it stands. The name and the time follow only once the move has been found.
    Posed().Play(Fellow().Move(move), fade);
    MoveName = move;
    SetMoveTime(0, 0);
}

const FigureMove& Figure::MoveNamed(std::string_view move)
{
    return Fellow().Move(move);
}

void Figure::SetMoveTime(float seconds, float age)
{
    // Keeping the difference lets the age run on with Time: 0.5 and 2 are stored as 0.5 and 1.5,
    // and Posed() adds them up again.
    Time = seconds;
    AgeBeyondTime = age - seconds;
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
    Time += Clock::Current().FrameSeconds() * Speed;
}

void Figure::Collect(DrawList& list, Sorting sorting)
{
    Posed().AddTo(list, {nullptr, list.Detail * Detail, &MaterialInUse(), Owner().LocalToWorld(), {}, CastsShadow, sorting});
}

} // namespace Orbis
