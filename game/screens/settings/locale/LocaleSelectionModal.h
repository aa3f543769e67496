#pragma once
#include "framework/locale/LocaleService.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/scenes/SceneData.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/texts/IChangeLocaleService.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/selection/SelectableScrollerController.h"

namespace Kwex::Valdor {

class ButtonController;
class ItemSelectionController;

/// What the modals for language and country share. Three panels take turns: the list, the question, and the notice of the
/// restart, from which there is no way back.
class LocaleSelectionModal : public BaseValdorScene {
public:
    static void Describe(TypeBuilder<LocaleSelectionModal>& type);

    void OnBackClick() override;
    bool MayBeDismissed() const override { return !IsReadyToChange; }

protected:
    using Choices = std::vector<SelectableItem<std::string>>; // by their codes

    /// Nothing where the player has given up on the call.
    virtual Task<std::optional<Choices>> FetchChoices() = 0;
    virtual std::string CurrentCode() const = 0;

    /// Restarts the game.
    virtual void ChangeTo(const std::string& code) = 0;

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;

    Task<> FillList();
    Task<> SwitchTo(ObjectRef<KinomatorSequencer> panel);
    Task<> ChangeAndReboot();
    void CloseScene();

    ObjectRef<Valdor::ItemSelectionController> ItemSelectionController;
    ObjectRef<KinomatorSequencer> KinomatorItemSelecionModal;
    ObjectRef<KinomatorSequencer> KinomatorModalPrompt;
    ObjectRef<KinomatorSequencer> KinomatorModalNotice;
    ObjectRef<ButtonController> PromptConfirmButton;
    ObjectRef<ButtonController> PromptCancelButton;
    ObjectRef<ButtonController> PromptCloseButton;
    ObjectRef<ButtonController> RebootConfirmButton;

    ObjectRef<KinomatorSequencer> Shown; // absent between two panels
    std::string SelectedCode;
    bool IsReadyToChange = false;
};

/// One of the two, by the call that lists what it offers.
template <class TData, class TChoice, auto GetList>
class LocaleSelectionModalOf : public BaseSceneOf<TData, LocaleSelectionModal> {
private:
    Task<std::optional<LocaleSelectionModal::Choices>> FetchChoices() final
    {
        const auto response = co_await AsyncResponseCaller::Call(
            [locales = this->template GetService<ILocaleService>()] { return ((*locales).*GetList)(); });
        if (response.Fail())
            co_return std::nullopt;
        LocaleSelectionModal::Choices choices;
        for (const Ref<TChoice>& choice : response.Data) {
            if (choice->Code().empty()) // the country that stands for none
                continue;
            Listed[choice->Code()] = choice;
            choices.push_back({choice->Code(), choice->Name()});
        }
        co_return choices;
    }

    void ChangeTo(const std::string& code) final { this->template GetService<IChangeLocaleService>()->Change(Listed.at(code)); }

    std::map<std::string, Ref<TChoice>> Listed;
};

} // namespace Kwex::Valdor
