/*
 * Checks the text on a page in two ways: that the fonts have a glyph for every character, and that
 * a counter keeps its width while its digits change.
 */
#include "engine/canvas/Rectangle.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class TextsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<TextsSteps>& type)
    {
        type.Name("Tests.TextsSteps");
        type.Base<Steps>();
    }

private:
    Task<> Play() override
    {
        co_await Step("every character has found a face");
        // Glyph 0 is what a font gives for a character it lacks. Spaces are let off, as they draw
        // nothing.
        for (const ObjectRef<Label>& label : At("Page").FindAllBelow<Label>())
            for (const TextBlock::PlacedGlyph& glyph : label->UpdateNow().Placed())
                Expect(glyph.Index != 0 || glyph.IsSpace, "a glyph for all of " + label->Text());

        co_await Step("a number counts without trembling");
        const ObjectRef<Label> counter = At<Label>("Page/Panels/First/Cases/Counter");
        const float width = counter->Place().Size().x;
        // Runs from 1111 to 8896, always with four digits, so only digits of unequal width could
        // change the size.
        for (int number = 1111; number < 9000; number += 173) {
            counter->SetText(std::to_string(number));
            // The new text needs a frame to be laid out before the width is read.
            co_await NextFrame();
            Expect(counter->Place().Size().x == width, "the same width for " + counter->Text());
        }
    }
};

LIST_TYPE(TextsSteps);

} // namespace
} // namespace Orbis
