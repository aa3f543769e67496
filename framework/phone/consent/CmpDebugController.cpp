/*
 * Turns each button press into a call on ConsentManagerPlatform or on the scene, and shows the
 * consent values that the platform then holds. OnStarted makes the buttons from one template.
 * Steps that take time go through RefreshAfter, which redraws once the task has ended, while Reset
 * redraws at once. Refresh reads IabTcfData from the component's own Platform object, so the text
 * lists nothing until a step here has succeeded.
 */
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/JsonText.h"
#include "engine/base/Text.h"
#include "engine/text/Lettering.h"
#include "engine/widgets/Button.h"
#include "framework/phone/consent/ConsentManagerPlatform.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// The scene "DebugCmp": each step of the consent flow by hand, on a platform object of its own.
class CmpDebugController final : public Component {
public:
    static void Describe(TypeBuilder<CmpDebugController>& type)
    {
        type.Name("Kwex.Tamber.Cmp.Debug.CmpDebugController");
        type.Base<Component>();
        type.Required("Container", &CmpDebugController::Container);
        type.Required("ButtonTemplate", &CmpDebugController::ButtonTemplate);
        type.Required("IabTcfDataContainer", &CmpDebugController::IabTcfDataContainer);
        type.Required("IabTcfDataText", &CmpDebugController::IabTcfDataText);
    }

private:
    void OnStarted() override
    {
        AddButton("Initialize", [this] { RefreshAfter(Platform->Init()).Forget(); });
        AddButton("Show form if required", [this] { RefreshAfter(Platform->ShowConsentFormIfRequired()).Forget(); });
        AddButton("Show privacy form", [this] { RefreshAfter(Platform->ShowPrivacyOptionsForm()).Forget(); });
        AddButton("Reset", [this] {
            Platform->Reset();
            Refresh();
        });
        // The label is kept because its text shows the state. It is read back from ForcesEea after
        // each press, so it stays as it was when the developers' tools are off and
        // SetDebugSettings does nothing.
        DebugForceEeaButtonText = AddButton(ForceEeaLabel(), [this] {
            ConsentManagerPlatform::SetDebugSettings(!ConsentManagerPlatform::ForcesEea());
            DebugForceEeaButtonText->SetText(ForceEeaLabel());
        });
        AddButton("Back", [this] { Scenes::Current().Unload(Ref(Owner().HomeScene())).Forget(); });
        // After the last AddButton, as a button added later to the same parent would come behind
        // the values.
        IabTcfDataContainer->SetAsLastSibling();
    }

    static std::string ForceEeaLabel() { return fmt::format("Force EEA {}", FlagText(ConsentManagerPlatform::ForcesEea())); }

    ObjectRef<Lettering> AddButton(const std::string& text, std::function<void()> action)
    {
        SceneObject& button = Instantiate(ButtonTemplate, &*Container);
        button.Name = text;
        button.Find<Button>()->Clicked.Subscribe(*this, std::move(action));
        const ObjectRef<Lettering> label = button.FindBelow<Lettering>();
        label->SetText(text);
        return label;
    }

    // The response itself is dropped. A failed step shows only in that the values have not changed
    // by it.
    template <class Response>
    Task<> RefreshAfter(Task<Response> step)
    {
        co_await step;
        // The Back button can unload the scene while a step is still waiting, and then there is no
        // text left to set.
        if (IsAlive())
            Refresh();
    }

    void Refresh()
    {
        const Json& values = Platform->IabTcfData;
        std::vector<std::string> lines;
        // Names and Items run in parallel: the value of Names[i] is Items[i]. Each line brings its
        // own leading line break, so Join adds just the commas.
        for (std::size_t i = 0; i < values.Names.size(); i++)
            AppendJson(lines.emplace_back("\n  " + Json::Quote(values.Names[i]) + ": "), values.Items[i]);
        // Doubled braces print as single ones. Without values the second line is "{}"; with values
        // the last argument puts the closing brace on a line of its own.
        IabTcfDataText->SetText(fmt::format("PrivacyOptionsRequired - {}\n{{{}{}}}",
            FlagText(ConsentManagerPlatform::PrivacyOptionsRequired()), Join(lines, ","), lines.empty() ? "" : "\n"));
    }

    ObjectRef<SceneObject> Container;
    Template ButtonTemplate;
    ObjectRef<SceneObject> IabTcfDataContainer;
    ObjectRef<Lettering> IabTcfDataText;

    const Ref<ConsentManagerPlatform> Platform = MakeRef<ConsentManagerPlatform>();
    ObjectRef<Lettering> DebugForceEeaButtonText;
};
LIST_TYPE(CmpDebugController);

} // namespace

} // namespace Kwex::Tamber
