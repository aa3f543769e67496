#include "engine/effects/Trail.h"

#include "engine/base/TypeBuilder.h"
#include "engine/objects/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Orbis {

void Trail::OnDisabled()
{
    Ribbon::OnDisabled();
    Clear();
}

void Trail::Advance(float seconds)
{
    for (Mark& mark : Marks)
        mark.Age += seconds;
    const Vector3 place = Owner().Position();
    if (IsEmitting && !WasEmitting)
        Clear();
    if (IsEmitting)
        Follow(place);
    WasEmitting = IsEmitting;
    ShortenTail();

    Points.clear();
    for (const Mark& mark : Marks)
        Points.push_back(mark.Place - place);
    Draw(Points, glm::translate(Matrix(1), place), UnitLength());
}

/// The first mark goes along with the object until it is far enough from the second to be left behind.
void Trail::Follow(Vector3 place)
{
    const bool hasMoved = Marks.empty() || place != Marks[0].Place;
    const bool isFarEnough = Marks.size() < 2 || glm::distance(Marks[0].Place, Marks[1].Place) >= LeastDistance * UnitLength();
    if (hasMoved && isFarEnough)
        Marks.insert(Marks.begin(), {place, 0});
    else if (hasMoved || Marks.size() == 1)
        Marks[0] = {place, 0};
}

/// The end slides towards the next mark, so that it doesn't jump when one goes.
void Trail::ShortenTail()
{
    while (Marks.size() > 1 && Marks[Marks.size() - 2].Age >= Seconds)
        Marks.pop_back();
    if (Marks.size() < 2 || Marks.back().Age <= Seconds)
        return;
    const Mark& next = Marks[Marks.size() - 2];
    Marks.back() = {glm::mix(next.Place, Marks.back().Place, InverseLerp(next.Age, Marks.back().Age, Seconds)), Seconds};
}

void Trail::Describe(TypeBuilder<Trail>& type)
{
    type.Name("Orbis.Trail");
    type.Base<Ribbon>();
    type.Member("IsEmitting", &Trail::IsEmitting);
    type.Member("Seconds", &Trail::Seconds);
    type.Member("LeastDistance", &Trail::LeastDistance);
}
LIST_TYPE(Trail);

} // namespace Orbis
