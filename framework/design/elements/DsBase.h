#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// What takes its look from presets: when it is created, and whenever it is told to. In between it keeps what it has.
class DsElement {
public:
    virtual ~DsElement() = default;

    void UpdateDesign() { CheckAndUpdate(); }
    virtual void CheckAndUpdate() = 0;
    virtual void UpdateDesignFromDsLayoutChanger() { CheckAndUpdate(); }

protected:
    /// Unless the manager's `UpdateOnAwake` is off.
    void UpdateOnAwake();
};

/// An element that steers other components.
class DsBase : public Component, public DsElement {
public:
    static void Describe(TypeBuilder<DsBase>& type);

protected:
    void OnCreated() override { UpdateOnAwake(); }
};

/// An element that is itself a graphic of this kind.
template <class Drawn>
class DsImageBase : public Drawn, public DsElement {
protected:
    void OnCreated() override
    {
        Drawn::OnCreated();
        UpdateOnAwake();
    }
};

} // namespace Kwex::Tamber
