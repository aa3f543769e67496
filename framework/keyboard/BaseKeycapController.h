#pragma once
#include "engine/objects/Component.h"
#include "framework/keyboard/Keycap.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {

/// What a client hands to all its keys, such as the label of the action key.
class IKeycapData : public Shared {};

/// The look of one key. Touches must meet its own object: a hit on a child is no key.
class BaseKeycapController : public Component {
public:
    static void Describe(TypeBuilder<BaseKeycapController>& type);

    /// Throws ArgumentError for a key that has no look.
    void Initialize(Ref<Tamber::Keycap> keycap, Ref<IKeycapData> keycapData);

    virtual void OnKeyPressed() = 0;
    virtual void OnKeyReleased() = 0;

    /// The key's body within its cell.
    ObjectRef<Rectangle> Container;
    Ref<Tamber::Keycap> Keycap;
    /// All but character keys.
    bool IsSpecialKey = false;

protected:
    /// The body's margins are shares of its cell, so those of a wide key would be too wide.
    virtual void UpdateContainerAnchors(const Tamber::Keycap& keycap, float offset);

    virtual void SetupAsAction() = 0;
    virtual void SetupAsToggleLetters() = 0;
    virtual void SetupAsToggleSymbols() = 0;
    virtual void SetupAsBackspace() = 0;
    virtual void SetupAsSpace() = 0;
    virtual void SetupAsCharacter() = 0;

    const Ref<IKeycapData>& KeycapData() const { return Data; }

private:
    Ref<IKeycapData> Data;
};

/// A key that knows the class of its client's data. Its description names BaseKeycapController as the base.
template <std::derived_from<IKeycapData> T>
class BaseKeycapControllerOf : public BaseKeycapController {
protected:
    /// Null where the client gave none. Throws InvalidOperationError for data of another class.
    Ref<T> KeycapData() const
    {
        const Ref<IKeycapData>& given = BaseKeycapController::KeycapData();
        const Ref<T> data = given.template As<T>();
        if (given && !data)
            throw InvalidOperationError("The keycap data is not of the class that the key's template expects.");
        return data;
    }
};

} // namespace Kwex::Tamber
