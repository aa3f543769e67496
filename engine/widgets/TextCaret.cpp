#include "engine/widgets/TextCaret.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"

namespace Orbis {

/// Over dark letters as over light ones; the letters' own colour would make a grey of it.
static const Colour SelectionTint{0.31f, 0.75f, 1, 0.35f};

void TextCaret::Describe(TypeBuilder<TextCaret>& type)
{
    type.Name("Orbis.TextCaret");
    type.Base<Graphic>();
}
LIST_TYPE(TextCaret);

void TextCaret::Show(std::size_t begin, std::size_t end)
{
    Begin = begin;
    End = end;
    MarkVertices();
}

void TextCaret::WriteMesh(MeshWriter& mesh)
{
    const ObjectRef<Label> label = Owner().Find<Label>();
    if (!label)
        return;
    const TextBlock& block = label->UpdateNow();
    const Colour colour = label->GetColour() * GetColour();
    const Vector2 caret = block.CaretAt(Begin);
    const float height = block.DrawnSize() * 1.15f;
    const auto addBar = [&](float left, float width, Colour paint) {
        mesh.AddFlat(Rect::At({left, caret.y - height / 2}, {width, height}), paint);
    };
    if (Begin == End)
        addBar(caret.x, Width, colour);
    // Glyph by glyph: where directions mix, a selection is not in one piece.
    for (const TextBlock::PlacedGlyph& glyph : block.Placed())
        if (glyph.Cluster >= Begin && glyph.Cluster < End)
            addBar(glyph.Pen.x, glyph.Advance * block.DrawnSize(), SelectionTint * GetColour());
}

} // namespace Orbis
