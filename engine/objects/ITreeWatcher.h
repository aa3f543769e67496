#pragma once

namespace Orbis {

enum class Keep;

/// Hears at once what happens to one object in the tree, also while that sleeps or is inactive: for a component that
/// shares the object's place, as a canvas's rectangle does. It must not change the tree in these calls.
class ITreeWatcher {
public:
    virtual void OnMoved() {}             // the object's own position, rotation or scale was written
    virtual void OnParentChanged(Keep) {} // its own parent, not an ancestor's
    virtual void OnChildrenChanged() {}   // one came, went, was destroyed or took another place among its siblings
    virtual void OnActiveChanged() {}     // IsActive, before the components hear of it

protected:
    ~ITreeWatcher() = default;
};

} // namespace Orbis
