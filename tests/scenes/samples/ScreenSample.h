#pragma once
#include "engine/base/Guid.h"
#include "framework/scenes/SceneData.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

#include <optional>
#include <stop_token>

namespace Kwex::Valdor {

/// What `./play --scene NAME` shows: a screen inside the booted game, against a backend of its own. A screen brings its sample
/// in one file of this folder, and the tests open every one:
///
///     SCREEN_SAMPLE(Shop)
///     {
///         co_await sample->SetPlayer(R"({"Gems": 900})");
///         sample->Push(MakeRef<ShopSceneData>(...));
///     }
///
/// It begins at home, with a player of level 7 who has unlocked all, won three medals today, and leads a party of four.
class ScreenSample final : public Shared {
public:
    using Script = Task<> (*)(Ref<ScreenSample> sample);

    /// For SCREEN_SAMPLE.
    static bool Add(std::string name, Script script);
    static std::vector<std::string> Names();

    /// Make it, call Start, then load the start scene.
    explicit ScreenSample(std::string name) : Name(std::move(name)) {}
    ~ScreenSample() override;
    void Start();

    /// The screen of its name has begun its DidAppear; for one that names no screen, the script has ended. Throws what that threw.
    bool IsShown() const;

    // For the scripts.

    /// One of `./play --switch help`. The player is "Pia".
    std::string Switch(const std::string& line) const { return Backend.Control(line); }

    /// Changes stored members on the backend, and ends when the push is there.
    Task<> SetPlayer(std::string members) const;

    /// Books a match in which the player took this place, and ends when the match service has its results.
    Task<> PlayMatch(int place) const;

    static void Push(Ref<ISceneData> screen);
    static void OpenOverlay(Ref<ISceneData> overlay, bool withVisibleOverlay = true);

    /// A finger on the object at this path below the topmost canvas, as soon as it can be reached.
    static Task<> Tap(std::string path);

private:
    Task<> Run();
    Task<> FurnishPlayer();

    std::string Name;
    LocalBackend Backend;
    std::stop_source BootEnd;
    std::optional<Task<>> Running;
    bool IsAtHome = false;
};

#define SCREEN_SAMPLE(Name)                                                                                                      \
    static Task<> ShowSampleOf##Name(Ref<ScreenSample> sample);                                                                  \
    [[maybe_unused]] static const bool HasSampleOf##Name = ScreenSample::Add(#Name, &ShowSampleOf##Name);                        \
    static Task<> ShowSampleOf##Name([[maybe_unused]] Ref<ScreenSample> sample)

} // namespace Kwex::Valdor
