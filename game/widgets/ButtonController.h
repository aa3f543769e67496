#pragma once
#include "engine/objects/Component.h"
#include "game/audio/Sounds.h"
#include "game/widgets/UIStyles.h"

#include <optional>

namespace Orbis {
class Button;
}

namespace Kwex::Tamber {
class DsLayoutHelper;
}

namespace Kwex::Valdor {

class TextController;

/// Names one action of a button, to take it off again.
enum class ClickToken { None };

/// Every button of the game: it clicks audibly, and takes a double tap for one. A click that nobody has asked for is an error.
class ButtonController final : public Component {
public:
    using Action = std::function<void()>;

    static constexpr TimeSpan DeBounce = TimeSpan::FromMilliseconds(300);

    static void Describe(TypeBuilder<ButtonController>& type);

    /// Adds to the actions, which run in that order. The latest of these calls decides whether only the first click counts.
    ClickToken SetClick(Action action) { return ConfigureClick(std::move(action), false); }
    ClickToken SetClick(Action action, SoundEffect soundEffect);
    ClickToken SetDisableAfterClick(Action action) { return ConfigureClick(std::move(action), true); }

    /// Before those that it has, which may end the screen at once.
    ClickToken SetClickAhead(Action action);
    void RemoveClickAction(ClickToken token);

    /// Also forgets that it was clicked.
    void ClearClicksActions();

    /// Ends with the next click, the only one that then counts; but not while the button has actions. Cancelled when the button
    /// is destroyed. One wait at a time.
    Task<> WaitForClick();

    /// The layout helper's preset of that name; templates/shell/StyledButton.json has them all.
    void SetStyle(UIStyles::Button style);

    void SetInteractable(bool isInteractable);
    void SetActive(bool isActive);

    /// For a key that stands for this button. Does nothing where a finger couldn't tap it.
    void TapByKey() const;

    ObjectRef<TextController> MainText;

private:
    struct Entry {
        ClickToken Token;
        Action Run;
    };

    void OnCreated() override;
    Button& Inner() const;
    ClickToken ConfigureClick(Action action, bool disableAfterClick);
    void HandleClick();

    ObjectRef<Button> InnerButton; // without one, the one on this object
    ObjectRef<Tamber::DsLayoutHelper> DsLayoutHelper;
    SoundEffect Sound = SoundEffect::None;

    std::vector<Entry> OnClick;
    std::optional<TaskSource<>> ClickWait;
    TimeSpan RestsUntil;
    int TokensGiven = 0;
    bool DisableAfterClick = false;
    bool AlreadyClicked = false;
};

} // namespace Kwex::Valdor
