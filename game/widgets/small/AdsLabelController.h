#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class TextController;

class DailySpin;

/// How many of the daily spin's adverts are left, once one was watched.
class AdsLabelController final : public Component {
public:
    static void Describe(TypeBuilder<AdsLabelController>& type);

    void Init(const DailySpin& dailySpin);

private:
    ObjectRef<TextController> AvailableAdsText;
};

} // namespace Kwex::Valdor
