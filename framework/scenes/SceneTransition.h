#pragma once
#include "engine/objects/Scene.h"
#include "framework/scenes/SceneManager.h"

namespace Kwex::Tamber {

inline constexpr std::string_view TransitionIsRunning = "Transição entre cenas acontecendo simultaneamente";

/// The right to change scenes, held by the coroutines that do it. If they end in any way before End was called, also by a
/// hook that can never finish, what they changed is put back.
class SceneManager::Transition final : public Shared {
public:
    explicit Transition(SceneManager& manager);
    ~Transition() override;

    /// A new main scene has taken the old one's place, so there is no way back; a new overlay goes again with a failure.
    void NoteLoaded(SceneType type, Ref<Scene> scene);

    void End();

private:
    ObjectRef<SceneManager> Manager; // absent after End
    State Before;
    Ref<Scene> NewOverlay;
};

} // namespace Kwex::Tamber
