#include "game/screens/persistent/TouchKeyboard.h"

#include "engine/base/Text.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/TextField.h"
#include "framework/application/Lookups.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardCursor.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"
#include "framework/locale/Locale.h"
#include "framework/locale/LocaleService.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/match/input/keyboard/ValdorKeyCap.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"

#include <unicode/uchar.h>

namespace Kwex::Valdor {

void TouchKeyboard::Describe(TypeBuilder<TouchKeyboard>& type)
{
    type.Name("Kwex.Valdor.Controller.TouchKeyboard");
    type.Base<BaseKeyboardInputListener>();
    type.Required("PanelPrefab", &TouchKeyboard::PanelPrefab);
}
LIST_TYPE(TouchKeyboard);

/// A field that takes no keys belongs to a round, which has a keyboard of its own.
bool TouchKeyboard::IsWanted()
{
    const ObjectRef<TextField> field = TextField::Focused();
    return field && field->TakesKeys && Engine::Get<Input>().LastDevice() != Device::Keyboard && !Input::HasScreenKeyboard();
}

void TouchKeyboard::OnLateUpdate()
{
    const bool isWanted = IsWanted();
    if (isWanted && !Panel)
        Open();
    else if (isWanted && Engine::Get<Screen>().Size() != LiftedFor)
        Lift(TextField::Focused()->Owner());
    else if (!isWanted && Panel && !Engine::Get<Input>().IsDown(Control::PointerPress)) // the button must stay under the finger
        Close();
    FollowGamepad(isWanted && Engine::Get<Input>().LastDevice() == Device::Gamepad);
}

/// Elsewhere its keys only stand for a tap on the main button.
void TouchKeyboard::FollowGamepad(bool isOn)
{
    if (isOn == bool(Led))
        return;
    const ObjectRef<EventSystem> events = isOn ? EventSystem::Current() : std::exchange(Led, nullptr);
    events->SendsNavigationEvents = isOn;
    if (!isOn)
        return;
    Led = events;
    TextField::Focused()->KeysOnScreen = Panel->FindBelow<Tamber::KeyboardCursor>();
}

void TouchKeyboard::Open()
{
    const Ref<ILocale> locale = GetService<ILocaleService>()->Locale();
    const std::string country = locale->Country() ? locale->Country()->Code() : "";
    Panel = Instantiate(PanelPrefab, &Owner());
    Panel->FindBelow<Tamber::KeyboardController>()->Init(KeyboardLayouts::FromLanguage(locale->Language()->Code(), country),
        *this, MakeRef<ValdorKeyCap>(GetService<ITextService>()->GetString(TextKey::keyboard_send_label)));
    Panel->Find<KinomatorBase>()->PlayAnimation(KinomationPreset::Intro);
    Lift(TextField::Focused()->Owner());
}

/// Until the field, and a note below it, stand clear of the keys. Each shape of the screen has the field elsewhere.
void TouchKeyboard::Lift(SceneObject& field)
{
    PutBack();
    LiftedFor = Engine::Get<Screen>().Size();
    constexpr float RoomForNote = 76;
    const Rectangle& place = Rectangle::Require(field);
    const Canvas& canvas = field.FindAbove<Canvas>()->Root();
    CanvasSystem::Current().Update();
    const float bottom = place.LocalToScreen(place.Area().Corner()).y / canvas.ScaleFactor();
    const float hidden = Rectangle::Require(*Panel).Size().y + RoomForNote - bottom;
    SceneObject* page = &field;
    while (page->Parent() != &canvas.Owner())
        page = page->Parent();
    Lifted = Rectangle::Of(*page);
    LiftedBy = std::max(0.f, hidden);
    Lifted->SetAnchoredPosition(Lifted->AnchoredPosition() + Vector2{0, LiftedBy});
}

void TouchKeyboard::PutBack()
{
    if (const ObjectRef<Rectangle> page = std::exchange(Lifted, nullptr))
        page->SetAnchoredPosition(page->AnchoredPosition() - Vector2{0, LiftedBy});
}

void TouchKeyboard::Close()
{
    const ObjectRef<SceneObject> panel = std::exchange(Panel, nullptr);
    panel->Find<KinomatorBase>()->PlayAnimation(KinomationPreset::Outro, *this, [panel] {
        if (panel)
            panel->Destroy();
    });
    PutBack();
}

/// The keys show capitals. Codes take them so; names begin with one and go on small.
void TouchKeyboard::HandleCharacter(const std::string& character)
{
    const ObjectRef<TextField> field = TextField::Focused();
    if (!field)
        return;
    std::size_t place = 0;
    const char32_t capital = NextCodePoint(character, place);
    AudioManager::PlayFeedback(SoundEffect::KeyboardButton);
    const bool isCapital = field->ContentType != ContentType::Standard || field->Text().empty() || field->Text().ends_with(' ');
    field->ProcessKey({.Character = isCapital ? capital : char32_t(u_tolower(capital))});
}

void TouchKeyboard::HandleBackspace()
{
    AudioManager::PlayFeedback(SoundEffect::KeyboardBackspace);
    if (const ObjectRef<TextField> field = TextField::Focused())
        field->ProcessKey({.Key = Control::Backspace});
}

void TouchKeyboard::HandleAction()
{
    AudioManager::PlayFeedback(SoundEffect::KeyboardSend);
    ShowLettersLayout(); // for the next try, if the field has the focus back before this could close
    if (const ObjectRef<TextField> field = TextField::Focused())
        field->ProcessKey({.Key = Control::Enter});
}

} // namespace Kwex::Valdor
