#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// The looks "Correct", "Wrong" and "Default" of a text field.
class InputFieldFeedbackView final : public Component {
public:
    static void Describe(TypeBuilder<InputFieldFeedbackView>& type);

    void CorrectFeedbackAnim(std::function<void()> onComplete);
    void ToWrongState();
    void ToNormalState();

private:
    ObjectRef<Tamber::DsLayoutChanger> DsLayoutChanger;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
