/*
 * Checks that cards made from one template switch between named layouts, one at a time by their
 * own button and all together by a tab. A button moves its card on through that card's own list of
 * names, while a tab passes its object's name to a helper on the parent of the cards. The play
 * also checks the tag nested in a card, even one that was hidden.
 */
#include "engine/input/Hand.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsToggle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Tamber {
namespace {

class NamedLayoutsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<NamedLayoutsSteps>& type)
    {
        type.Name("Tests.NamedLayoutsSteps");
        type.Base<Steps>();
    }

private:
    const std::string& LayoutOf(const std::string& path) const { return At<DsLayoutChanger>("Page/Cards/" + path).LayoutName; }

    // Goes round the list: with three names the last, at 2, leads to 3 % 3 = 0. A current name
    // that is not in the list counts as position 3, and leads to 4 % 3 = 1. The list must not be
    // empty, as its size is the divisor.
    static void ChangeToNext(DsLayoutChanger& card)
    {
        const std::vector<std::string> names = card.GetLayoutNameList();
        card.ChangeTo(int(std::ranges::find(names, card.LayoutName) - names.begin() + 1) % int(names.size()));
    }

    void OnCreated() override
    {
        for (const ObjectRef<SceneObject>& card : At("Page/Cards").Children())
            card->FindBelow<DsButton>()->Clicked.Subscribe(*this, [card] { ChangeToNext(*card->Find<DsLayoutChanger>()); });
        for (const ObjectRef<DsToggle>& tab : At("Page/Tabs").FindAllBelow<DsToggle>())
            tab->ValueChanged.Subscribe(*this, [this, tab](bool isOn) {
                // A toggle reports being turned off too, and acting on that could bring back the
                // layout of the tab just left.
                if (isOn)
                    At<DsLayoutHelper>("Page/Cards").ChangeTo(tab->OwnerName());
            });
    }

    Task<> Play() override
    {
        co_await Step("four cards of one template");
        co_await RealSeconds(1);

        co_await Step("a tap takes a card to its next layout, and its tag along");
        co_await Hand::Tap(At("Page/Cards/Ben/Invite"));
        Expect(LayoutOf("Ben") == "Rare" && LayoutOf("Ben/Tag") == "Ready", "Ben is rare and ready");

        co_await Step("the gamepad chooses a tab, which switches all cards");
        // Undoes Ben's change and gives the gamepad its starting tab: two steps right from here
        // must reach the legends.
        co_await Hand::Tap(At("Page/Tabs/Mixed"));
        Expect(LayoutOf("Ben") == "Common", "Ben is as he was");
        for (const Control button : {Control::PadRight, Control::PadRight, Control::South}) {
            co_await Hand::Push(button);
            co_await RealSeconds(0.3);
        }
        Expect(LayoutOf("Ben") == "Legend" && LayoutOf("Tom") == "Legend", "all are legends");
        Expect(At("Page/Cards/Tom/Tag").IsActive() && LayoutOf("Tom/Tag") == "Ready", "a tag that was hidden follows too");
    }
};

LIST_TYPE(NamedLayoutsSteps);

} // namespace
} // namespace Kwex::Tamber
