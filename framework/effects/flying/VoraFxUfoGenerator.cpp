/*
 * Sends a number of icons from sources to targets and tells purses and listeners how they fare.
 * `StartUfos` readies a sleeping template, finds both ends and has `InstantiateUfos` plan a flight
 * for each copy that `CreateVfx` launches. Two counters run down from there: `CountArrival` lowers
 * one when an icon reaches its target, `DestroyInstance` the other when an icon is done, cancelled
 * ones included. `Collect` and `CancelUfos` reach the icons through `Launched`.
 */
#include "framework/effects/flying/VoraFxUfoGenerator.h"

#include "engine/base/Lists.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

namespace {

const Canvas* RootCanvasOf(const SceneObject& object)
{
    // Goes on from the nearest canvas to its root, so that two objects on nested canvases of one
    // screen compare as equal in `SeenFrom`.
    const ObjectRef<Canvas> canvas = object.FindAbove<Canvas>();
    return canvas ? &canvas->Root() : nullptr;
}

ObjectRef<SceneObject> TargetOf(const ObjectRef<BagItem>& item)
{
    // An item may name another object as the place to fly to; otherwise its own object serves.
    return item->TargetTransform ? item->TargetTransform : item->Owner();
}

/// The world length of a unit of the object's canvas.
float GetScale(const SceneObject& object)
{
    // With a scaler whose object has an x scale of 0.01, 100 canvas units span 1 in the world.
    const ObjectRef<CanvasScaler> scaler = object.FindAbove<CanvasScaler>();
    return scaler ? scaler->Owner().LocalScale().x : 1;
}

/// The place on `viewer`'s canvas that covers a place near `object` on the screen. A purse may lie on a canvas with
/// another camera or distance than the reward.
Vector3 SeenFrom(const SceneObject& viewer, const SceneObject& object, Vector3 place)
{
    const Canvas* const own = RootCanvasOf(viewer);
    const Canvas* const other = RootCanvasOf(object);
    if (!own || !other || own == other)
        return place;
    // The way leads from the world to the other canvas, to the screen, to the own canvas, and back
    // to the world with z at 0, which is flat on the own canvas. If the screen point has no
    // counterpart there, the place stays as it was.
    const std::optional<Vector2> point = own->ScreenToCanvas(other->CanvasToScreen(other->Owner().ToLocal(place)));
    return point ? own->Owner().ToWorld({*point, 0}) : place;
}

} // namespace

void VoraFxControllerBase::Describe(TypeBuilder<VoraFxControllerBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxControllerBase");
    type.Base<KeltoViewBase>();
}

void VoraFxUfoGenerator::Describe(TypeBuilder<VoraFxUfoGenerator>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxUfoGenerator");
    type.Base<VoraFxControllerBase>();
    type.Member("FromTargetItem", &VoraFxUfoGenerator::FromTargetItem);
    type.Member("ToTargetItem", &VoraFxUfoGenerator::ToTargetItem);
    type.Member("VoraFxUfo", &VoraFxUfoGenerator::VoraFxUfo);
    type.Member("UfosAmount", &VoraFxUfoGenerator::UfosAmount);
    type.Member("MaxInstances", &VoraFxUfoGenerator::MaxInstances);
    type.Member("InstancingDelay", &VoraFxUfoGenerator::InstancingDelay);
    type.Member("UseDefaultFallbackPopAnimation", &VoraFxUfoGenerator::UseDefaultFallbackPopAnimation);
    type.Member("CenterOutAnimation", &VoraFxUfoGenerator::CenterOutAnimation);
    type.Member("AutoCollect", &VoraFxUfoGenerator::AutoCollect);
    type.Member("WaitingSeconds", &VoraFxUfoGenerator::WaitingSeconds);
    type.Member("VoraFxUfoCustomizer", &VoraFxUfoGenerator::VoraFxUfoCustomizer);
    type.Member("SelectedLayerOrderId", &VoraFxUfoGenerator::SelectedLayerOrderId);
    type.Member("OnFirstTargetReached", &VoraFxUfoGenerator::FirstTargetListeners);
    type.Member("OnAllTargetsReached", &VoraFxUfoGenerator::AllTargetsListeners);
    type.Member("OnComplete", &VoraFxUfoGenerator::CompleteListeners);
    type.Member("Fallback", &VoraFxUfoGenerator::FallbackListeners);
    // The cast picks the overload without a parameter; the name alone would be ambiguous.
    type.Method("StartUfos", static_cast<void (VoraFxUfoGenerator::*)()>(&VoraFxUfoGenerator::StartUfos));
    type.Method("SetAmount", &VoraFxUfoGenerator::SetAmount);
    type.Method("Collect", &VoraFxUfoGenerator::Collect);
    type.Method("CancelUfos", &VoraFxUfoGenerator::CancelUfos);
}
LIST_TYPE(VoraFxUfoGenerator);

VoraFxUfoGenerator::VoraFxUfoGenerator()
{
    InspectorTitle = "U.F.O. Generator";
    InspectorSubTitle = "Create multiple moving objects.";
}

void VoraFxUfoGenerator::StartUfos(int amount)
{
    // An amount of 50 with `MaxInstances` at 10 gives 10 icons. With zero or less nothing happens,
    // not even the fallback.
    const int count = std::min(MaxInstances, amount);
    if (count <= 0)
        return;
    PrepareUfoInstance();
    // In this order, so that it is the targets that hear of the icons where both are in the Bag.
    const Objects sources = GetGoList(FromTargetItem);
    const Objects targets = GetGoList(ToTargetItem);
    // A source is needed in any case, a target only where icons may not pop instead. On the
    // fallback no icon is launched and no purse gets the focus.
    if (sources.empty() || (targets.empty() && !UseDefaultFallbackPopAnimation))
        return Raise(FallbackListeners, Fallback);

    // Set before the first icon starts, since arrivals and completions count down from here.
    OnAllTargetsReachedCounter = OnCompleteCounter = count;
    Launched.clear();
    CallBagItemListener(BagItem::EventType::OnFocus);
    for (const ObjectRef<SceneObject>& source : sources)
        InstantiateUfos(count, *source, targets);
}

void VoraFxUfoGenerator::PrepareUfoInstance()
{
    // The template is cloned once and kept for later starts. It is inactive, so it neither shows
    // nor plays itself.
    if (!VoraFxUfoInstance) {
        const Ref<SceneObject> copy = CloneAsleep(*VoraFxUfo);
        copy->SetActive(false);
        VoraFxUfoInstance = Owner().AddChild(copy).Find<Tamber::VoraFxUfo>();
    }
    // Done at each start, so that changed looks or another layer reach the icons launched next.
    VoraFxUfoInstance->Setup(VoraFxUfoCustomizer, SelectedLayerOrderId);
}

VoraFxUfoGenerator::Objects VoraFxUfoGenerator::GetGoList(const TargetItem& item)
{
    switch (item.ItemType) {
    case TargetItemType::Self:
        return {Owner()};
    case TargetItemType::SceneObject:
        return {*item.Item};
    case TargetItemType::Bag:
        if (auto fetched = item.BagItemSetup.Fetch()) {
            // The list is kept because the purses in it are told of focus, arrivals and the end.
            FetchedBagItemList = std::move(*fetched);
            return Select(FetchedBagItemList, &TargetOf);
        }
    }
    return {};
}

std::vector<Vector3> VoraFxUfoGenerator::GetPositionList(int count, const SceneObject& object, const SpreadSetup& spread) const
{
    if (const Rectangle* const place = Rectangle::Of(object))
        place->LayOutNow(); // a screen that has just opened is not laid out yet
    const std::vector<Vector3> places = spread.GetPositionList(count, object, GetScale(object));
    return Select(places, [&](Vector3 place) { return SeenFrom(Owner(), object, place); });
}

void VoraFxUfoGenerator::InstantiateUfos(int count, const SceneObject& source, const Objects& targets)
{
    const std::vector<Vector3> starts = GetPositionList(count, source, FromTargetItem.SpreadSetup);
    const Vector3 middle = SeenFrom(Owner(), source, source.Position());
    // Each target gets its own full set of places, although with several targets the icons use
    // only some of them.
    const auto ends
        = Select(targets, [&](const auto& target) { return GetPositionList(count, *target, ToTargetItem.SpreadSetup); });
    for (std::size_t index = 0; index < starts.size(); index++) {
        // The targets take turns. With two targets and five icons, icons 0, 2 and 4 fly to places
        // 0, 1 and 2 of the first, icons 1 and 3 to places 0 and 1 of the second. The start delays
        // grow by one step per icon: at 0.1 seconds icon 3 waits 0.3.
        const Tamber::VoraFxUfo::Flight flight{
            .StartingPos = starts[index],
            .TargetPos = ends.empty() ? Vector3(0) : ends[index % ends.size()][index / ends.size()],
            .StartDelay = InstancingDelay * float(index),
            .GotoDelay = WaitingSeconds,
            .CenterOut = CenterOutAnimation,
            .AutoPop = ends.empty(),
            .AutoCollect = AutoCollect,
        };
        // With `CenterOutAnimation` the icons appear together in the middle, and their intros
        // spread them to their starting places.
        CreateVfx(flight, CenterOutAnimation ? middle : starts[index], index == 0);
    }
}

void VoraFxUfoGenerator::CreateVfx(const Tamber::VoraFxUfo::Flight& flight, Vector3 place, bool isFirstInstance)
{
    // Runs on the template just before it is cloned, so that each copy carries the random size
    // drawn for it.
    VoraFxUfoInstance->VoraFxUfoCustomizer.SetupOnInstance();
    Tamber::VoraFxUfo& icon = Clone(*VoraFxUfoInstance, &Owner());
    // Placed before it is switched on, so that nothing of it starts from the template's place.
    icon.Owner().SetPosition(place);
    icon.Owner().SetActive(true);
    Launched.emplace_back(icon);

    // Subscribed before the animation starts, so that no arrival can be missed.
    icon.OnTargetReached.Subscribe(*this, [this, isFirstInstance] { CountArrival(isFirstInstance); });
    // The generator may be gone when the icon ends, hence the test. The icon itself holds this
    // callback, so the reference to it is good while the callback can be called.
    icon.PlayAnimation(flight, [self = ObjectRef(*this), &icon] {
        if (self)
            self->DestroyInstance(icon);
    });
}

void VoraFxUfoGenerator::Collect()
{
    // The copy keeps the loop steady if a call changes `Launched`. An icon that ends in the
    // ordinary way doesn't take its entry out, hence the test.
    for (const ObjectRef<Tamber::VoraFxUfo>& icon : std::vector(Launched))
        if (icon)
            icon->Collect();
}

void VoraFxUfoGenerator::CancelUfos()
{
    // Over a copy: an icon without the animation leaves the list inside the call.
    for (const ObjectRef<Tamber::VoraFxUfo>& icon : std::vector(Launched)) {
        if (!icon)
            continue;
        // A cancelled icon still counts as done, so `OnComplete` can follow a cancel. It doesn't
        // count as arrived, so `OnAllTargetsReached` is not raised for it.
        icon->PlayCancelAnim([self = ObjectRef(*this), icon] {
            if (!self)
                return;
            std::erase(self->Launched, icon);
            self->DestroyInstance(*icon);
        });
    }
}

void VoraFxUfoGenerator::CountArrival(bool isFirstInstance)
{
    CallBagItemListener(BagItem::EventType::OnCollect);
    // Comes before the news of the first hit: with a single icon, listeners hear that all have
    // arrived and then that the first has.
    if (--OnAllTargetsReachedCounter <= 0)
        Raise(AllTargetsListeners, OnAllTargetsReached);
    // First means launched first, not landed first: if icon 1 overtakes icon 0, the first hit
    // still waits for icon 0.
    if (!isFirstInstance)
        return;
    CallBagItemListener(BagItem::EventType::OnCollectFirstHit);
    Raise(FirstTargetListeners, OnFirstTargetReached);
}

void VoraFxUfoGenerator::DestroyInstance(Tamber::VoraFxUfo& icon)
{
    icon.Owner().Destroy();
    // With three icons the first two calls stop here, at 2 and 1, and the third goes on to release
    // the purses.
    if (--OnCompleteCounter > 0)
        return;
    CallBagItemListener(BagItem::EventType::OnUnfocus);
    Raise(CompleteListeners, OnComplete);
}

void VoraFxUfoGenerator::CallBagItemListener(BagItem::EventType kind) const
{
    // A copy again, since a purse's listener may start a new round, which replaces the list.
    // Purses that have gone are skipped.
    for (const ObjectRef<BagItem>& item : std::vector(FetchedBagItemList))
        if (item)
            item->CallEvent(kind);
}

void VoraFxUfoGenerator::Raise(const std::vector<Listener>& listeners, const Event<>& event)
{
    // Serves two audiences: the listeners described in data first, then those subscribed in code.
    CallListeners(listeners);
    event();
}

void VoraFxUfoGenerator::OnRemoved()
{
    // At 0 the purses have already lost the focus through `DestroyInstance`, or there was no
    // launch.
    if (OnCompleteCounter > 0) // a purse may outlast the screen, and must not wait for icons that never come
        CallBagItemListener(BagItem::EventType::OnUnfocus);
    // Null if no start ever needed the template.
    if (VoraFxUfoInstance)
        VoraFxUfoInstance->Owner().Destroy();
}

} // namespace Kwex::Tamber
