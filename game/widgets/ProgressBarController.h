#pragma once
#include "game/widgets/ProgressBarView.h"

namespace Kwex::Valdor {

/// What screens hold of a progress bar. ProgressBarView tells how it behaves.
class ProgressBarController final : public Component {
public:
    static void Describe(TypeBuilder<ProgressBarController>& type);

    void SetProgress(float progress) { ProgressBarView->SetProgress(progress); }
    Task<> AnimateProgress(float progress, float seconds) { return ProgressBarView->AnimateProgress(progress, seconds); }

private:
    ObjectRef<Valdor::ProgressBarView> ProgressBarView;
};

} // namespace Kwex::Valdor
