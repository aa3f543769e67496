#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/CloudDrop.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
class VoraFxUfoGenerator;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class AbilityCardView;
class ProductDuplicateController;
class TextController;

/// One thing from a chest or a cloud drop: coins, or cards of an ability. It sends its icons flying, and counts the purse or
/// its card up as they land.
class ContainerItemController final : public Component {
public:
    static void Describe(TypeBuilder<ContainerItemController>& type);

    /// False for cards of an ability that the catalogue lacks.
    static bool CanShow(const Valdor::CardsReward& cards);

    /// False also for one that holds nothing.
    static bool CanShow(const CloudDropReward& reward);

    /// The purse counts on from `coinsInitial`. `cardsToCome` are all that the player has but hasn't seen, these included.
    void SetupCoins(int coins, int coinsInitial);
    void SetupCards(const Ref<Valdor::CardsReward>& cards, int coinsInitial, const CardTotals& cardsToCome);

    /// With the first product of the reward, which is the only one that a cloud drop shows.
    void Setup(const CloudDropReward& reward, int coinsInitial, const CardTotals& cardsToCome);

    void TryResetCardToOldState(const CardTotals& cardsToCome);
    void UpdateView(const Ref<IPlayerLocal>& playerLocal);

    /// Only comes into view.
    void Appear(float delay = 0);

    /// Comes into view, and lets its icons fly.
    Routine PopUp();
    void PlayUfos();
    void PopOut();

    /// Icons that are under way count nothing any more.
    void CancelUfos();

    /// What the purse shows once its coins have landed.
    int CoinsAfter() const { return CoinsInitial + CoinsReceived; }

private:
    void AnimateTopBar() const;

    ObjectRef<ProductDuplicateController> DuplicateController;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<DsLayoutChanger> LayoutProduct;
    ObjectRef<Valdor::AbilityCardView> AbilityCardView;
    ObjectRef<TextController> QuantityLabel;
    ObjectRef<VoraFxUfoGenerator> GeneratorCards;
    ObjectRef<VoraFxUfoGenerator> GeneratorCoins;

    Ref<Valdor::CardsReward> CardsReward; // none for coins
    int CoinsInitial = 0;
    int CoinsReceived = 0;
    int CardInitial = 0;
};

} // namespace Kwex::Valdor
