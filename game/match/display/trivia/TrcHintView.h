#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// The statement over the truth cannons.
class TrcHintView final : public Component {
public:
    static void Describe(TypeBuilder<TrcHintView>& type);

    void Show();
    void Hide();
    void ShowFeedback(bool correct);

private:
    ObjectRef<DsLayoutChanger> FeedbackLayout;
    ObjectRef<KinomatorBase> KinomatorSequencer;
};

} // namespace Kwex::Valdor
