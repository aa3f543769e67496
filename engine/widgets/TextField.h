#pragma once
#include "engine/widgets/Selectable.h"
#include "engine/widgets/TextEditor.h"

namespace Orbis {

class Label;

/// One line that the player types, shown by `Label` without markup. A long text slides that label within its parent, which
/// should have a mask. `Placeholder` shows while the text is empty.
class TextField : public Selectable, public IPointerClickHandler, public IDragHandler {
public:
    static void Describe(TypeBuilder<TextField>& type);

    const std::string& Text() const { return Content; }
    /// Cut to the limit; content type and filter judge only what is typed. Notifies on a real change only.
    void SetText(std::string_view text);
    void SetTextWithoutNotify(std::string_view text);

    /// In UTF-16 units; 0 is none.
    int CharacterLimit = 0;
    Orbis::ContentType ContentType = Orbis::ContentType::Standard;
    /// Asked after the content type.
    CharacterFilter Filter;

    /// Off where a keyboard of the game's own feeds `ProcessKey`: the focus then only shows the caret, whatever is selected.
    bool TakesKeys = true;

    /// A keyboard on the screen, whose keys can't be selected: while it is there, moves and submits are its own.
    ObjectRef<Selectable> KeysOnScreen;

    /// Selects the field and takes the keys; where there is an on-screen keyboard it opens. A field that isn't running yet gets
    /// the focus when it does.
    void Focus();
    void EndEditing();
    bool IsFocused() const { return HasFocus; }
    /// The one that has the focus, or nothing.
    static ObjectRef<TextField> Focused();

    /// In UTF-16 units.
    int CaretIndex() const { return int(Editor.Caret()); }
    void MoveCaretToEnd();

    /// A key, real or made up. Needs no focus.
    void ProcessKey(const KeyStroke& stroke);

    /// A subscriber may write the text.
    Event<const std::string&> Changed;
    Event<const std::string&> Selected;
    /// Enter was pressed; EditEnded follows.
    Event<const std::string&> Submitted;
    Event<const std::string&> EditEnded;

    void OnPointerClick(PointerEvent& event) override;
    bool WantsDrag(const PointerEvent& event) const override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;
    bool OnMove(Vector2 direction) override;
    void OnSubmit() override;

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnLateUpdate() override;
    void Edit(const KeyStroke& stroke);
    void UseShortcut(Control key);
    void Insert(std::string_view text);
    void Submit();
    void PassFocusOn(bool forwards);
    void MoveCaretTo(Vector2 screenPoint, bool selects);
    void ShowText();
    void SlideLabel();

    std::string Content;
    ObjectRef<Label> Shown;
    ObjectRef<SceneObject> Placeholder;

    TextEditor Editor;
    Subscription Keys;
    bool HasFocus = false;
    bool WantsFocus = false;
    float BlinkSeconds = 0;
    float Slid = 0;
};

} // namespace Orbis
