#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

#include <algorithm>
#include <vector>

// Two switches for developers, which the device remembers. Without the tools neither manager is registered, so whatever
// looks one up carries DisableGOByEnviroment, or asks DeveloperTools::AreOn first.
namespace Kwex::Valdor {

class DebugSwitchBase : public Component {
protected:
    static bool ReadSwitch(std::string_view key, bool otherwise);
    static void StoreSwitch(std::string_view key, bool isEnabled);
};

template <class Listener, void (Listener::*Notify)(bool)>
class DebugSwitch : public DebugSwitchBase {
public:
    /// Tells it at once how the switch stands. Twice registered is twice told; a destroyed one is passed over.
    void RegisterListener(Listener& listener)
    {
        Listeners.emplace_back(listener);
        (listener.*Notify)(IsOn());
    }

    void RemoveListener(Listener& listener)
    {
        const auto found = std::ranges::find(Listeners, &listener, &ObjectRef<Listener>::Readable);
        if (found != Listeners.end())
            Listeners.erase(found);
    }

protected:
    DebugSwitch(std::string_view key, bool isOnAtFirst) : StoredKey(key), IsOnAtFirst(isOnAtFirst) {}

    bool IsOn() const { return ReadSwitch(StoredKey, IsOnAtFirst); }

    void Set(bool isEnabled)
    {
        StoreSwitch(StoredKey, isEnabled);
        std::erase(Listeners, nullptr);
        for (const ObjectRef<Listener>& listener : std::vector(Listeners))
            if (listener)
                ((*listener).*Notify)(isEnabled);
    }

private:
    std::vector<ObjectRef<Listener>> Listeners;
    std::string_view StoredKey;
    bool IsOnAtFirst;
};

/// Overlay texts, panels and cheats. On until it is first switched off.
class DebugScreenManager final : public DebugSwitch<IScreenDebugListener, &IScreenDebugListener::OnScreenDebugUpdated> {
public:
    static constexpr std::string_view ScreenDebugKey = "_SCREEN_DEBUG_";

    static void Describe(TypeBuilder<DebugScreenManager>& type);

    DebugScreenManager() : DebugSwitch(ScreenDebugKey, true) {}

    bool ScreenDebugEnabled() const { return IsOn(); }
    void SetScreenDebugEnabled(bool isEnabled) { Set(isEnabled); }
};

/// Labels and markers on pawns. Off at first.
class DebugPawnStateManager final : public DebugSwitch<IPawnDebugListener, &IPawnDebugListener::OnPawnDebugUpdated> {
public:
    static constexpr std::string_view PawnDebugKey = "_PAWN_DEBUG_";

    static void Describe(TypeBuilder<DebugPawnStateManager>& type);

    DebugPawnStateManager() : DebugSwitch(PawnDebugKey, false) {}

    bool PawnDebugEnabled() const { return IsOn(); }
    void SetPawnDebugEnabled(bool isEnabled) { Set(isEnabled); }
};

} // namespace Kwex::Valdor
