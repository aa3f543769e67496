#pragma once
#include "engine/objects/Component.h"
#include "framework/motion/KinomatorBase.h"
#include "game/Valdor.h"

namespace Orbis {
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

/// Shows one of a few pages; their toggles form a group.
class TabNavController final : public Component {
public:
    struct Tab {
        static void Describe(TypeBuilder<Tab>& type);

        ObjectRef<Toggle> TabToggle;
        ObjectRef<KinomatorBase> TabContent;
    };

    static void Describe(TypeBuilder<TabNavController>& type);

    void Init();
    void SwitchTab(int index);

private:
    void OnStarted() override;
    void ShowTab(int index, bool isOpen);

    std::vector<Tab> Tabs;
    bool AutoInitialize = false;
    int CurrentTabIndex = 0;
};

} // namespace Kwex::Valdor
