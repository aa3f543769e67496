/*
 * Places the owner's children in a grid by fractions of its rectangle, and makes new cards from a
 * template. Size, child count and column count are read anew on each update, so an added card or a
 * turned screen is taken up by the next one.
 */
#include "tests/scenes/gallery/CardGrid.h"

#include "engine/assets/Templates.h"
#include "engine/canvas/Rectangle.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {

LIST_TYPE(CardGrid);

void CardGrid::Describe(TypeBuilder<CardGrid>& type)
{
    type.Name("Tests.CardGrid");
    type.Base<Component>();
    type.Member("Columns", &CardGrid::Columns);
    type.Member("UprightColumns", &CardGrid::UprightColumns);
    type.Member("Gap", &CardGrid::Gap);
}

SceneObject& CardGrid::AddCard(std::string name)
{
    SceneObject& card = Instantiate("templates/gallery/Card.json", &Owner());
    card.Name = std::move(name);
    return card.At("Stage");
}

void CardGrid::Arrange()
{
    const Vector2 size = Rectangle::Of(Owner())->Size();
    const int columns = size.x > size.y ? Columns : UprightColumns;
    // Integer division that rounds up: 7 cards in 3 columns give (7 + 2) / 3 = 3 rows.
    const Vector2 cells(columns, (Owner().ChildCount() + columns - 1) / columns);
    for (int index = 0; index < Owner().ChildCount(); ++index) {
        SceneObject& card = Owner().Child(index);
        // Rows are counted from below, so the first card of 7 in 3 columns gets cell (0, 2), at
        // the top left.
        const Vector2 cell(index % columns, int(cells.y) - 1 - index / columns);
        Rectangle& place = Rectangle::Require(card);
        place.SetAnchors(cell / cells, (cell + 1.0f) / cells);
        // With 3 columns and a gap of 16 each card gives up 10.67, together 32, which is the two
        // gaps between them.
        place.SetSizeDelta(Gap / cells - Gap);
        place.SetAnchoredPosition(((cell + 0.5f) / cells - 0.5f) * Gap); // gaps lie between the cards, none around them
        if (SceneObject* const caption = card.FindAt("Caption"); caption && caption->Find<Label>()->Text().empty())
            caption->Find<Label>()->SetText(card.Name);
    }
}

} // namespace Orbis
