#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The experience of the level in progress.
class LumoPointsIndicatorController : public Component {
public:
    static void Describe(TypeBuilder<LumoPointsIndicatorController>& type);

    void SetXpText(int currentXp, int maxXp);
    void SetCurrentXp(int currentXp);

private:
    ObjectRef<TextController> XpText;
    int MaxXp = 0;
};

/// The same at an edge of the screen, while that level is out of view beyond it.
class LumoPointsSideIndicator final : public LumoPointsIndicatorController {
public:
    enum class Side { Left, Right };

    static void Describe(TypeBuilder<LumoPointsSideIndicator>& type);

    void Init(Side side, std::function<void()> onClick);
    Side GetSide() const { return ShownSide; }

    /// Destroys its object when it has gone.
    void Hide();

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<ButtonController> Button;
    ObjectRef<KinomatorBase> Kinomator;
    Side ShownSide = Side::Left;
};

} // namespace Kwex::Valdor
