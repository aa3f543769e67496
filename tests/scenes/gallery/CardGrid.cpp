#include "tests/scenes/gallery/CardGrid.h"

#include "engine/assets/Templates.h"
#include "engine/canvas/Rectangle.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {

RUNNABLE_SCENE_TYPES(CardGrid);

void CardGrid::Describe(TypeBuilder<CardGrid>& type)
{
    type.Name("Tests.CardGrid");
    type.Base<Component>();
    type.Member("Columns", &CardGrid::Columns);
    type.Member("UprightColumns", &CardGrid::UprightColumns);
}

SceneObject& CardGrid::AddCard(std::string name)
{
    SceneObject& card = Instantiate("templates/gallery/Card.json", &Owner());
    card.Name = std::move(name);
    return *card.At("Stage");
}

void CardGrid::OnUpdate()
{
    constexpr float Gap = 10;
    const Vector2 size = Rectangle::Of(Owner())->Size();
    const int columns = size.x > size.y ? Columns : UprightColumns;
    const Vector2 cells(columns, (Owner().ChildCount() + columns - 1) / columns);
    for (int index = 0; index < Owner().ChildCount(); ++index) {
        SceneObject& card = Owner().Child(index);
        const Vector2 cell(index % columns, int(cells.y) - 1 - index / columns);
        Rectangle::Of(card)->SetAnchors(cell / cells, (cell + 1.0f) / cells);
        Rectangle::Of(card)->SetSizeDelta(Vector2(-Gap));
        card.At("Caption")->Find<Label>()->SetText(card.Name);
    }
}

} // namespace Orbis
