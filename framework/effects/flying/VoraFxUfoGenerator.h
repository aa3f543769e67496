#pragma once
#include "engine/assets/Templates.h"
#include "framework/effects/flying/TargetItem.h"
#include "framework/effects/flying/VoraFxUfo.h"

namespace Kwex::Tamber {

/// The base of the effects that screens start.
class VoraFxControllerBase : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<VoraFxControllerBase>& type);
};

/// Lets icons appear around its sources and fly to its targets, as coins to a purse. The icons are its children.
///
///     Coins->OnFirstTargetReached.Subscribe(*this, &RewardView::CountUp);
///     Coins->StartUfos(reward.Amount);
///
/// Items of the Bag that it flies to, or else from, hear `OnFocus`, `OnCollect` for each arrival, `OnCollectFirstHit` and
/// `OnUnfocus`. `templates/effects/Flying*.json` are ready to use.
class VoraFxUfoGenerator final : public VoraFxControllerBase {
public:
    static void Describe(TypeBuilder<VoraFxUfoGenerator>& type);

    VoraFxUfoGenerator();

    /// So many from each source, up to `MaxInstances`; for none nothing happens. Icons of an earlier launch fly on, and
    /// count towards this one's events.
    void StartUfos(int amount);
    void StartUfos() { StartUfos(UfosAmount); }
    void SetAmount(int amount) { UfosAmount = amount; }

    /// Sends the icons on, where they wait for it.
    void Collect();
    /// The last launch's icons pop where they are. They complete, but don't arrive.
    void CancelUfos();

    /// Of the last launch, in order. Those that have finished are absent, those that were cancelled are taken out.
    const std::vector<ObjectRef<Tamber::VoraFxUfo>>& VoraFxUfoList() const { return Launched; }

    // Files may list listeners under these names. With several sources, the two in the middle come once as many icons as
    // one source sends have got so far, and again with each further one.
    Event<> OnFirstTargetReached; ///< by the first icon of each source
    Event<> OnAllTargetsReached;
    Event<> OnComplete; ///< the icons are destroyed
    Event<> Fallback;   ///< there was no source, or neither a target nor the pop

    TargetItem FromTargetItem;
    TargetItem ToTargetItem;
    /// An object with a VoraFxUfo.
    Template VoraFxUfo{std::string("templates/effects/FlyingIcon.json")};

    int UfosAmount = 0;
    int MaxInstances = 20;
    float InstancingDelay = 0.1f; ///< seconds from one icon of a source to the next
    /// Without a target the icons pop where they are.
    bool UseDefaultFallbackPopAnimation = true;
    /// Icons come out of the source's middle.
    bool CenterOutAnimation = false;
    bool AutoCollect = true;
    float WaitingSeconds = 0; ///< between intro and flight, with `AutoCollect`

    Tamber::VoraFxUfoCustomizer VoraFxUfoCustomizer;
    SortingLayer SelectedLayerOrderId = SortingLayer::Default;

private:
    using Objects = std::vector<ObjectRef<SceneObject>>;

    void OnRemoved() override;

    void PrepareUfoInstance();
    Objects GetGoList(const TargetItem& item);
    void InstantiateUfos(int count, const SceneObject& source, const Objects& targets);
    void CreateVfx(const Tamber::VoraFxUfo::Flight& flight, Vector3 place, bool isFirstInstance);
    std::vector<Vector3> GetPositionList(int count, const SceneObject& object, const SpreadSetup& spread) const;

    void CountArrival(bool isFirstInstance);
    void DestroyInstance(Tamber::VoraFxUfo& icon);
    void CallBagItemListener(BagItem::EventType kind) const;
    static void Raise(const std::vector<Listener>& listeners, const Event<>& event);

    std::vector<Listener> FirstTargetListeners;
    std::vector<Listener> AllTargetsListeners;
    std::vector<Listener> CompleteListeners;
    std::vector<Listener> FallbackListeners;

    /// The inactive icon that takes the looks, and of which the others are clones.
    ObjectRef<Tamber::VoraFxUfo> VoraFxUfoInstance;
    std::vector<ObjectRef<Tamber::VoraFxUfo>> Launched;
    std::vector<ObjectRef<BagItem>> FetchedBagItemList;
    int OnAllTargetsReachedCounter = 0;
    int OnCompleteCounter = 0;
};

} // namespace Kwex::Tamber
