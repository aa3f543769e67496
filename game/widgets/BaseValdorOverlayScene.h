#pragma once
#include "framework/scenes/BaseOverlayScene.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

/// What the game's modals share, whatever their data and result: they come with their Intro, and go with their Outro.
class BaseValdorModal : public BaseValdorScene {
public:
    static void Describe(TypeBuilder<BaseValdorModal>& type);

protected:
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;

    /// Returns at once.
    void Close();

    ObjectRef<KinomatorSequencer> KinomatorSequencerModal;
};

/// Base of a modal. Describe the class below it with `type.Base<BaseValdorModal>()`.
template <class TData, class TResult = void>
using BaseValdorOverlayScene = BaseOverlayScene<TData, TResult, BaseValdorModal>;

} // namespace Kwex::Valdor
