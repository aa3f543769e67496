/*
 * Puts the game's click rules on top of the engine's button. Clicks arrive in HandleClick, which
 * drops repeats, then either runs the registered actions or ends a pending WaitForClick, and plays
 * the sound last. Actions and the wait share the flags that limit a button to one click, so
 * setting up either affects the whole button.
 */
#include "game/widgets/ButtonController.h"

#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "game/audio/AudioManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ButtonController::Describe(TypeBuilder<ButtonController>& type)
{
    type.Name("Kwex.Valdor.Engine.ButtonController");
    type.Base<Component>();
    type.Member("InnerButton", &ButtonController::InnerButton);
    type.Member("MainText", &ButtonController::MainText);
    type.Member("DsLayoutHelper", &ButtonController::DsLayoutHelper);
    type.Member("SoundEffect", &ButtonController::Sound);
}
LIST_TYPE(ButtonController);

void ButtonController::OnCreated()
{
    Inner().Clicked.Subscribe(*this, &ButtonController::HandleClick);
    SetInteractable(Inner().IsInteractableSelf());
}

Button& ButtonController::Inner() const
{
    // Looked up on each call when none is assigned; a button must then be on this object.
    return InnerButton ? *InnerButton : *Owner().Find<Button>();
}

ClickToken ButtonController::SetClick(Action action, SoundEffect soundEffect)
{
    const ClickToken token = SetClick(std::move(action));
    // There is one sound per button, so the latest one given serves for all its actions.
    Sound = soundEffect;
    return token;
}

ClickToken ButtonController::ConfigureClick(Action action, bool disableAfterClick)
{
    if (!action)
        throw ArgumentError("A click needs an action.");
    DisableAfterClick = disableAfterClick;
    // Incremented first, so the first token is 1 and None is never handed out.
    return OnClick.emplace_back(Entry{ClickToken{++TokensGiven}, std::move(action)}).Token;
}

ClickToken ButtonController::SetClickAhead(Action action)
{
    // Passes the current setting back in, so adding an action here doesn't change whether only the
    // first click counts.
    const ClickToken token = ConfigureClick(std::move(action), DisableAfterClick);
    // Moves the newest entry to the front and keeps the rest in order: A, B, C becomes C, A, B.
    std::rotate(OnClick.begin(), OnClick.end() - 1, OnClick.end());
    return token;
}

void ButtonController::RemoveClickAction(ClickToken token)
{
    // A token that is no longer there removes nothing.
    std::erase_if(OnClick, [token](const Entry& entry) { return entry.Token == token; });
}

void ButtonController::ClearClicksActions()
{
    OnClick.clear();
    DisableAfterClick = false;
    AlreadyClicked = false;
}

Task<> ButtonController::WaitForClick()
{
    if (ClickWait)
        throw InvalidOperationError("Começando espera pelo clique mais de uma vez");
    DisableAfterClick = true;
    // An earlier click would otherwise make HandleClick drop the one that is awaited.
    AlreadyClicked = false;
    return ClickWait.emplace(NewSource()).Task();
}

void ButtonController::SetStyle(UIStyles::Button style)
{
    DsLayoutHelper->ChangeTo(NameOf(style));
}

void ButtonController::SetInteractable(bool isInteractable)
{
    Inner().SetInteractable(isInteractable);
}

void ButtonController::SetActive(bool isActive)
{
    Owner().SetActive(isActive);
}

void ButtonController::TapByKey() const
{
    Button& button = Inner();
    if (Raycaster::IsTouchable(Rectangle::Require(button.Owner())))
        button.OnSubmit();
}

void ButtonController::HandleClick()
{
    const TimeSpan now = Clock::Current().RealTime();
    // A dropped click doesn't extend the rest: after a click at 0 ms, one at 200 is ignored and
    // one at 300 counts.
    if ((DisableAfterClick && AlreadyClicked) || now < RestsUntil)
        return;
    if (OnClick.empty() && !ClickWait)
        throw InvalidOperationError("ButtonController clicado antes de setar a action ou esperar o clique");
    // Both are set before the actions run, so a click raised from inside an action is dropped too.
    AlreadyClicked = true;
    RestsUntil = now + DeBounce;

    const Ref keep(this); // an action may destroy the button, or change its actions
    // Actions take precedence, and a wait stays pending while there are any. The wait is emptied
    // before it is completed, so whoever resumes can start a new one. The actions run from a copy,
    // so one that is removed by an earlier one still runs for this click.
    if (OnClick.empty())
        std::exchange(ClickWait, std::nullopt)->TrySet();
    else
        for (const Entry& entry : std::vector(OnClick))
            entry.Run();

    // Comes after the actions, so an action that throws leaves the click silent.
    AudioManager::PlayFeedback(Sound);
}

} // namespace Kwex::Valdor
