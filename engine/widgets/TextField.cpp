/*
 * Lets the player edit one line, and keeps the label, caret and placeholder in step with it. Keys
 * come from `Input` or a caller into `ProcessKey`, which has `Editor` change the text or the
 * caret. `ShowText` then copies the result to `Content` and the label, so it has to follow
 * whatever is done to `Editor`. One field at a time is held in `FocusedField`; `Focus` and
 * `EndEditing` hand that place over and switch typing on and off.
 */
#include "engine/widgets/TextField.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Text.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "engine/input/SelectionSearch.h"
#include "engine/platform/Clipboard.h"
#include "engine/text/Label.h"
#include "engine/widgets/TextCaret.h"

#include <algorithm>

namespace Orbis {

namespace {

constexpr float BlinkPeriod = 1.1f;

/// The keys go to one field at most, with or without an event system.
struct FocusedField final : System {
    ObjectRef<TextField> Field;
};

} // namespace

void TextField::Describe(TypeBuilder<TextField>& type)
{
    type.Name("Orbis.TextField");
    type.Base<Selectable>();
    type.Member("Text", &TextField::Content);
    type.Member("Label", &TextField::Shown);
    type.Member("Placeholder", &TextField::Placeholder);
    type.Member("CharacterLimit", &TextField::CharacterLimit);
    type.Member("ContentType", &TextField::ContentType);
    type.Member("TakesKeys", &TextField::TakesKeys);
    type.Method("Focus", &TextField::Focus);
}
LIST_TYPE(TextField);

void TextField::SetText(std::string_view text)
{
    const std::string before = Content;
    SetTextWithoutNotify(text);
    // Compared after the cut: at a limit of 3, "abcd" over "abc" changes nothing and notifies
    // nobody. Subscribers get a copy, since one that writes the text would otherwise alter the
    // string it is reading.
    if (Content != before)
        Changed(std::string(Content));
}

void TextField::SetTextWithoutNotify(std::string_view text)
{
    if (text == Content)
        return;
    Editor.SetText(CharacterLimit > 0 ? Utf16Prefix(text, std::size_t(CharacterLimit)) : text);
    // A field being edited keeps its caret where it was, as far as the new text reaches.
    if (!HasFocus)
        Editor.MoveTo(Editor.Length());
    ShowText();
}

void TextField::Focus()
{
    // Remembered for `OnEnabled`, which calls again.
    WantsFocus = !IsRunning();
    if (HasFocus || !IsRunning() || !IsInteractable())
        return;
    // The other field has to finish before this one takes over, because its `EndEditing` switches
    // typing off.
    if (const ObjectRef<TextField> other = Engine::Get<FocusedField>().Field)
        other->EndEditing();
    Engine::Get<FocusedField>().Field = this;
    HasFocus = true;
    // Without keys of its own the field neither listens to `Input` nor becomes the selected
    // object.
    if (!TakesKeys)
        return MoveCaretToEnd();
    Input& input = Engine::Get<Input>();
    input.SetTyping(true);
    Keys = input.Typed.Subscribe([this](const KeyStroke& stroke) { ProcessKey(stroke); });
    MoveCaretToEnd();
    Select();
}

ObjectRef<TextField> TextField::Focused()
{
    return Engine::Get<FocusedField>().Field;
}

void TextField::EndEditing()
{
    WantsFocus = false;
    // Cleared before anything else happens, so a second call, from a subscriber or from
    // `OnDeselect`, stops here and `EditEnded` is sent once. It also makes `ShowText` below hide
    // the caret and slide the label back.
    if (!std::exchange(HasFocus, false))
        return;
    Keys.End();
    // If another field has the focus by now, its entry and its typing are left alone.
    if (ObjectRef<TextField>& focused = Engine::Get<FocusedField>().Field; !focused || focused.Get() == this) {
        focused = nullptr;
        if (TakesKeys)
            Engine::Get<Input>().SetTyping(false);
    }
    MoveCaretToEnd();
    EditEnded(std::string(Content));
}

void TextField::MoveCaretToEnd()
{
    Editor.MoveTo(Editor.Length());
    ShowText();
}

void TextField::ProcessKey(const KeyStroke& stroke)
{
    if (stroke.Key == Control::Enter)
        return Submit();
    if (stroke.Key == Control::Escape || stroke.Key == Control::PhoneBack)
        return EndEditing();
    if (stroke.Key == Control::Tab)
        return PassFocusOn(!stroke.Modifiers.Shift);
    const std::string before = Content;
    Edit(stroke);
    // Before the comparison, as this is what brings `Content` up to date. A key that only moves
    // the caret needs it too, but sends no `Changed`.
    ShowText();
    if (Content != before)
        Changed(std::string(Content));
}

void TextField::Edit(const KeyStroke& stroke)
{
    const bool selects = stroke.Modifiers.Shift;
    // Some layouts make letters with both of these.
    if (stroke.Modifiers.Ctrl && !stroke.Modifiers.Alt && stroke.Key >= Control::A && stroke.Key <= Control::Z)
        return UseShortcut(stroke.Key);
    switch (stroke.Key) {
    case Control::Backspace:
    case Control::Delete:
        // Selects up to the word's far side, for `Erase` to remove as it would any selection.
        if (stroke.Modifiers.Ctrl && !Editor.HasSelection())
            Editor.StepWord(stroke.Key == Control::Delete, true);
        return Editor.Erase(stroke.Key == Control::Delete);
    case Control::Left:
    case Control::Right:
        if (stroke.Modifiers.Ctrl)
            return Editor.StepWord(stroke.Key == Control::Right, selects);
        return Editor.Step(stroke.Key == Control::Right, selects);
    case Control::Home:
        return Editor.MoveTo(0, selects);
    case Control::End:
        return Editor.MoveTo(Editor.Length(), selects);
    default:
        std::string character;
        const bool isCode = ContentType == Orbis::ContentType::Alphanumeric;
        // Codes take the key's Latin character, since the content type would refuse letters of
        // other scripts.
        AppendUtf8(character, isCode ? Engine::Get<Input>().InLatin(stroke) : stroke.Character);
        Insert(character);
    }
}

void TextField::UseShortcut(Control key)
{
    if (key == Control::A)
        Editor.SelectAll();
    // Pasted text obeys the same rules as typed text; line breaks are dropped, so "a", a break and
    // "b" give "ab".
    if (key == Control::V)
        Insert(Engine::Get<Clipboard>().Text());
    if ((key == Control::C || key == Control::X) && Editor.HasSelection())
        Engine::Get<Clipboard>().SetText(Editor.SelectedText());
    // After the copy above, which needs the selection that this removes.
    if (key == Control::X && Editor.HasSelection())
        Editor.Erase(false);
}

void TextField::Insert(std::string_view text)
{
    Editor.Insert(text, {CharacterLimit, ContentType, Filter});
}

void TextField::Submit()
{
    // A subscriber may destroy the field; then no member may be touched any more.
    const ObjectRef<TextField> self = this;
    Submitted(std::string(Content));
    if (self)
        EndEditing();
}

/// In the order of the hierarchy, to a field that a finger could reach too.
void TextField::PassFocusOn(bool forwards)
{
    std::vector<ObjectRef<TextField>> fields = Scenes::Current().FindAll<TextField>();
    if (!forwards)
        std::ranges::reverse(fields);
    const ObjectRef<TextField> self = this;
    // The search starts at this field and doesn't wrap round: Tab in the last one only ends the
    // editing. Going backwards is the same search through the reversed list.
    const auto next = std::find_if(std::ranges::find(fields, self), fields.end(), [&](const ObjectRef<TextField>& field) {
        return field != self && field->IsRunning() && field->IsInteractable() && IsWithinReach(field->Owner());
    });
    // Runs the subscribers of `EditEnded`, which may destroy the next field; hence the check of
    // `*next` after it.
    EndEditing();
    if (next == fields.end() || !*next)
        return;
    ScrollIntoView((*next)->Owner());
    (*next)->Focus();
}

void TextField::OnPointerClick(PointerEvent& event)
{
    const ObjectRef<TextField> self = this;
    Focus();
    // `Focus` puts the caret at the end, so the pointer's place is applied after it. A click that
    // ends a drag is left out, as it would undo the selection just made.
    if (self && !event.IsDragging)
        MoveCaretTo(event.Position, false);
}

/// A swipe over a field scrolls its page, unless it runs along the text being edited.
bool TextField::WantsDrag(const PointerEvent& event) const
{
    const Vector2 way = glm::abs(event.Position - event.PressPosition);
    return HasFocus && way.x > way.y;
}

void TextField::OnBeginDrag(PointerEvent& event)
{
    // From where the pointer was pressed, not where it has got to since, so that the selection
    // begins at the right letter.
    MoveCaretTo(event.PressPosition, false);
}

void TextField::OnDrag(PointerEvent& event)
{
    MoveCaretTo(event.Position, true);
}

void TextField::MoveCaretTo(Vector2 screenPoint, bool selects)
{
    const std::optional<Vector2> point = Shown ? Shown->Place().ScreenToLocal(screenPoint) : std::nullopt;
    if (!point || !HasFocus)
        return;
    Editor.MoveTo(Shown->UpdateNow().IndexAt(*point), selects);
    ShowText();
}

void TextField::OnSelect()
{
    Selectable::OnSelect();
    Selected(std::string(Content));
}

void TextField::OnDeselect()
{
    Selectable::OnDeselect();
    // A field fed by the game's own keyboard keeps its focus, which doesn't depend on what is
    // selected.
    if (TakesKeys)
        EndEditing();
}

bool TextField::OnMove(Vector2 direction)
{
    if (KeysOnScreen)
        KeysOnScreen->OnMove(direction);
    return bool(KeysOnScreen);
}

void TextField::OnSubmit()
{
    KeysOnScreen ? KeysOnScreen->OnSubmit() : Focus();
}

void TextField::OnMembersChanged()
{
    // `Content` was written directly, past the editor. Without this the next `ShowText` would
    // overwrite it with the editor's old text.
    Editor.SetText(Content);
    Editor.MoveTo(Editor.Length());
}

void TextField::OnEnabled()
{
    Selectable::OnEnabled();
    if (Shown) {
        // Typed tags have to appear as they are, and a long line has to run on past the edge, for
        // `SlideLabel` to move it.
        TextStyle style = Shown->Style();
        style.ReadsMarkup = false;
        style.Wraps = false;
        style.SmallestSize = 0;
        style.Overflow = TextOverflow::Overflow;
        Shown->SetStyle(style);
        // Has to exist before `ShowText`, which switches it on or off and gives it its place.
        Shown->Owner().FindOrAdd<TextCaret>();
    }
    ShowText();
    if (WantsFocus)
        Focus();
}

void TextField::OnDisabled()
{
    Selectable::OnDisabled();
    EndEditing();
}

void TextField::OnLateUpdate()
{
    if (!HasFocus || !Shown)
        return;
    // A selection holds the time at 0 and so stays visible. A caret shows for 0.66 of every 1.1
    // seconds, beginning anew with each `ShowText`.
    BlinkSeconds = Editor.HasSelection() ? 0 : Wrap(BlinkSeconds + Clock::Current().RealFrameSeconds(), BlinkPeriod);
    if (const ObjectRef<TextCaret> caret = Shown->Owner().Find<TextCaret>())
        caret->SetAlpha(BlinkSeconds < BlinkPeriod * 0.6f ? 1 : 0);
}

void TextField::ShowText()
{
    Content = Editor.Text();
    BlinkSeconds = 0;
    if (Placeholder)
        Placeholder->SetActive(Content.empty());
    if (!Shown)
        return;
    Shown->SetText(Content);
    if (const ObjectRef<TextCaret> caret = Shown->Owner().Find<TextCaret>()) {
        caret->SetEnabled(HasFocus);
        caret->Show(Editor.SelectionBegin(), Editor.SelectionEnd());
    }
    if (IsRunning())
        SlideLabel();
}

/// Just so far that the caret is in view, and never so far that there is room to spare while text is hidden.
void TextField::SlideLabel()
{
    Rectangle& place = Shown->Place();
    const TextBlock& block = Shown->UpdateNow();
    const Rect room = place.Area();
    float slid = 0;
    // The room has to be wider than the caret, or the limits of the second clamp would cross,
    // which `std::clamp` doesn't allow.
    if (HasFocus && !block.Placed().empty() && room.Size().x > TextCaret::Width) {
        const TextBlock::PlacedGlyph& last = block.Placed().back();
        const float right = room.Right - TextCaret::Width;
        const float caret = block.CaretAt(Editor.Caret()).x;
        // Keeps the present slide unless it leaves a gap. With room from 0 to 100 besides the
        // caret and text from 0 to 150, it may lie between -50 and 0; once the text ends at 60,
        // only 0 is left.
        slid = std::clamp(Slid, std::min(0.f, right - last.Pen.x - last.Advance * block.DrawnSize()),
            std::max(0.f, room.Left - block.Placed().front().Pen.x));
        // Then just enough to show the caret: at 150 the slide becomes -50. Moved back to 20, it
        // needs at least -20, and the label follows.
        slid = std::clamp(slid, room.Left - caret, right - caret);
    }
    // Moves by the difference only, so the position that the label was given in its layout is
    // kept.
    place.SetAnchoredPosition(place.AnchoredPosition() + Vector2{slid - std::exchange(Slid, slid), 0});
}

} // namespace Orbis
