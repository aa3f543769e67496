#pragma once
#include "engine/objects/Event.h"
#include "engine/objects/Listener.h"
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// A place on the screen that others find by its id, such as the purse that coins fly to. It enters the Bag when created.
class BagItem final : public Component {
public:
    enum class Status { Active, Inactive };
    enum class EventType { OnCollect = 0, OnCollectFirstHit = 1, OnFocus = 20, OnUnfocus = 30 };

    static void Describe(TypeBuilder<BagItem>& type);

    /// Both throw ArgumentError for a kind that there isn't.
    void CallEvent(EventType eventType);
    Event<>& GetEvent(EventType eventType);

    template <class T>
    ObjectRef<T> Get() const
    {
        return Owner().Find<T>();
    }

    std::string Id;
    /// Follows being switched on and off, unless `ManualStatusChange`.
    Status CurrentStatus = Status::Active;
    bool ManualStatusChange = false;
    /// For what is created before the Bag: tries again each frame.
    bool ForceAddAfterBootstrapper = false;
    /// What effects aim at; without it, its own object.
    ObjectRef<SceneObject> TargetTransform;

    /// Files may list listeners under the same names; they are called first.
    Event<> OnCollect;
    Event<> OnCollectFirstHit;
    Event<> OnFocus;
    Event<> OnUnfocus;

private:
    void OnAdded() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    void Register();

    std::vector<Listener> CollectListeners;
    std::vector<Listener> FirstHitListeners;
    std::vector<Listener> FocusListeners;
    std::vector<Listener> UnfocusListeners;
    bool ObjectAdded = false;
};

void Describe(TypeBuilder<BagItem::Status>& type);
void Describe(TypeBuilder<BagItem::EventType>& type);

} // namespace Kwex::Tamber
