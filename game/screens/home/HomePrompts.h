#pragma once
#include "framework/scenes/BaseScene.h"
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

/// What home asks or tells by itself when it appears, one after another, and the way into the ranking event.
class HomePrompts final : public Shared {
public:
    /// `mayOpen` is asked before each step.
    HomePrompts(BaseScene& home, std::function<bool()> mayOpen) : Home(home), MayOpen(std::move(mayOpen)) {}

    Task<> ShowAll();

    /// Whether it counts as a prompt that was shown.
    Task<bool> TryShowRankingEvent();

    /// By way of the entry modal, for a player who hasn't joined.
    Task<> OpenRankingModal();

private:
    enum class Backdrop { Dimmed, None };

    Task<bool> TryShowRateUsModal();
    Task<bool> TryShowRankingResult();
    Task<> TryShowImportantNews();

    bool IsAllowed() const { return Home && MayOpen(); }

    /// Ends when the overlay has closed; with false where it wasn't opened.
    Task<bool> Show(Ref<ISceneData> overlay, Backdrop backdrop);

    ObjectRef<BaseScene> Home;
    std::function<bool()> MayOpen;
};

} // namespace Kwex::Valdor
