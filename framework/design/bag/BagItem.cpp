/*
 * Enters a screen target in the Bag and passes its events on to the listeners that files give it.
 * OnCreated registers it if there is a Bag by then; otherwise OnUpdate can try again. Being
 * enabled or disabled sets the status that the Bag's look-ups filter by, and destruction takes the
 * item out.
 */
#include "framework/design/bag/BagItem.h"

#include "framework/design/bag/Bag.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<BagItem::Status>& type)
{
    type.Name("Kwex.Tamber.Kelto.BagItemStatus");
    type.Value<BagItem::Status::Active>();
    type.Value<BagItem::Status::Inactive>();
}

void Describe(TypeBuilder<BagItem::EventType>& type)
{
    type.Name("Kwex.Tamber.Kelto.BagItemEventType");
    type.Value<BagItem::EventType::OnCollect>();
    type.Value<BagItem::EventType::OnCollectFirstHit>();
    type.Value<BagItem::EventType::OnFocus>();
    type.Value<BagItem::EventType::OnUnfocus>();
}

void BagItem::Describe(TypeBuilder<BagItem>& type)
{
    type.Name("Kwex.Tamber.Kelto.BagItem");
    type.Base<Component>();
    type.Member("Id", &BagItem::Id);
    type.Member("CurrentStatus", &BagItem::CurrentStatus);
    type.Member("ManualStatusChange", &BagItem::ManualStatusChange);
    type.Member("ForceAddAfterBootstrapper", &BagItem::ForceAddAfterBootstrapper);
    type.Member("TargetTransform", &BagItem::TargetTransform);
    // The written name leads to the stored listener list, not to the public event of that name;
    // OnAdded joins the two.
    type.Member("OnCollect", &BagItem::CollectListeners);
    type.Member("OnCollectFirstHit", &BagItem::FirstHitListeners);
    type.Member("OnFocus", &BagItem::FocusListeners);
    type.Member("OnUnfocus", &BagItem::UnfocusListeners);
}
LIST_TYPE(BagItem);

void BagItem::CallEvent(EventType eventType)
{
    const Ref<BagItem> kept(this); // a listener may destroy it at once
    GetEvent(eventType)();
}

Event<>& BagItem::GetEvent(EventType eventType)
{
    switch (eventType) {
    case EventType::OnCollect:
        return OnCollect;
    case EventType::OnCollectFirstHit:
        return OnCollectFirstHit;
    case EventType::OnFocus:
        return OnFocus;
    case EventType::OnUnfocus:
        return OnUnfocus;
    }
    throw ArgumentError("eventType");
}

void BagItem::OnAdded()
{
    // The list is read when the event fires, not now, so listeners filled in after this point are
    // called as well.
    OnCollect.Subscribe(*this, [this] { CallListeners(CollectListeners); });
    OnCollectFirstHit.Subscribe(*this, [this] { CallListeners(FirstHitListeners); });
    OnFocus.Subscribe(*this, [this] { CallListeners(FocusListeners); });
    OnUnfocus.Subscribe(*this, [this] { CallListeners(UnfocusListeners); });
}

void BagItem::Register()
{
    if (const ObjectRef<Bag> bag = Bag::Instance()) {
        bag->Add(*this);
        // Set only once a Bag has taken the item. Without a Bag it stays false, which is what
        // OnUpdate and OnDestroyed go by.
        ObjectAdded = true;
    }
}

void BagItem::OnCreated()
{
    Register();
}

void BagItem::OnUpdate()
{
    // Without the second test the item would be listed once more with each frame.
    if (ForceAddAfterBootstrapper && !ObjectAdded)
        Register();
}

void BagItem::OnEnabled()
{
    if (!ManualStatusChange)
        CurrentStatus = Status::Active;
}

void BagItem::OnDisabled()
{
    // The item stays in the Bag, so look-ups that name no status still find it.
    if (!ManualStatusChange)
        CurrentStatus = Status::Inactive;
}

void BagItem::OnDestroyed()
{
    // The Bag may be absent by now, and an item that never got in has nothing to take out.
    if (const ObjectRef<Bag> bag = Bag::Instance(); bag && ObjectAdded)
        bag->Remove(*this);
}

} // namespace Kwex::Tamber
