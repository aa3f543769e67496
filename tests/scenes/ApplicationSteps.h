#pragma once
#include "engine/input/Hand.h"
#include "tests/scenes/Steps.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

namespace Kwex::Valdor {

/// Steps within the whole game, which runs against a backend of its own. Their scene file holds nothing but them: the start
/// scene takes its place. Begin Play with `co_await Booted()`.
class ApplicationSteps : public Steps {
public:
    static void Describe(TypeBuilder<ApplicationSteps>& type);

protected:
    /// Once the game has booted, also where the steps are not played: opens what is to be tried by hand.
    virtual Task<> Arrange();

    /// For steps that go through the boot and its consent themselves. Booted then ends as soon as the game has been started.
    virtual bool PlaysTheBoot() const { return false; }

    /// Ends after Arrange.
    Task<> Booted() const { return Arranged.value(); }

    /// Ends when a T is the topmost screen or overlay, and can be touched.
    template <class T>
    Task<Ref<T>> Shown()
    {
        const std::function<bool()> shows = [] { return bool(RunningGame::Showing<T>()); };
        co_await WaitUntil(shows, std::string(TypeOf<T>().ShortName()) + " shows");
        co_return RunningGame::Showing<T>();
    }

    /// A finger on the object at this path below the topmost canvas.
    static Task<> Tap(std::string_view path) { return Hand::Tap(RunningGame::OnTop(path)); }

    static SceneManager& Navigation() { return *GetManager<SceneManager>(); }

    std::optional<LocalBackend> Backend;

    Task<> StandStill() override { return Booted(); }
    void OnDestroyed() override { Backend.reset(); }

private:
    void OnStarted() override;
    Task<> StartGame();

    std::optional<Task<>> Arranged;
};

} // namespace Kwex::Valdor
