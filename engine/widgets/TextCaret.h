#pragma once
#include "engine/canvas/Graphic.h"

namespace Orbis {

/// Draws a text field's caret, or its selection, over the label on its object. The field adds and steers it.
class TextCaret final : public Graphic {
public:
    static void Describe(TypeBuilder<TextCaret>& type);

    static constexpr float Width = 2;

    TextCaret() { RaycastTarget = false; }

    /// Indices of the text; equal ones give the caret.
    void Show(std::size_t begin, std::size_t end);

    void WriteMesh(MeshWriter& mesh) override;

private:
    std::size_t Begin = 0;
    std::size_t End = 0;
};

} // namespace Orbis
