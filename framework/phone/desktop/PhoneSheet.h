#pragma once
#include "engine/input/Handlers.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ports/IBackListener.h"

namespace Kwex::Tamber {

/// What the phone itself lays over the game: above all screens and off their stack. It goes with the application.
class PhoneSheet final : public Component, public IBackListener, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<PhoneSheet>& type);

    /// The answer of the back key. A sheet that must be answered ignores it.
    static constexpr const char* Back = "Back";

    /// The template's top object has a PhoneSheet.
    static PhoneSheet& Open(const std::string& templateKey);

    /// The name of the next button that is pressed, or Back; empty where the sheet goes first.
    Task<std::string> NextAnswer();

    void Close() { Owner().Destroy(); }
    void SetText(std::string_view path, std::string text);

    /// Anywhere but on a button.
    Event<> Tapped;

    void OnBackClick() override { Answer(Back); }
    void OnPointerClick(PointerEvent&) override { Tapped(); }

private:
    void OnCreated() override;
    void OnDestroyed() override { Tell(""); }
    void Answer(const std::string& answer);
    void Tell(const std::string& answer);

    bool TakesBackKey = true;
    bool ClosesAtAnyAnswer = false;
    std::optional<TaskSource<std::string>> Waiting;
};

} // namespace Kwex::Tamber
