/*
 * Asks through one phone sheet with two pages, of which one is active at a time, and loops over
 * its answers until one of them makes a choice.
 */
#include "framework/phone/desktop/ConsentForm.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "framework/phone/desktop/PhoneSheet.h"

namespace Kwex::Tamber {

Task<std::optional<ConsentChoice>> AskForConsent(ConsentChoice former, bool beginsWithOptions)
{
    const ObjectRef<PhoneSheet> sheet = PhoneSheet::Open("templates/phone/ConsentForm.json");
    const ObjectRef<SceneObject> question = sheet->Owner().At("Safe/Panel/Question");
    const ObjectRef<SceneObject> options = sheet->Owner().At("Safe/Panel/Choices");
    const ObjectRef<Toggle> personalises = options->At("Personalise").Find<Toggle>();
    const ObjectRef<Toggle> measures = options->At("Measure").Find<Toggle>();
    personalises->SetIsOn(former.Personalises);
    measures->SetIsOn(former.Measures);

    std::optional<ConsentChoice> choice;
    for (bool showsOptions = beginsWithOptions; !choice;) {
        question->SetActive(!showsOptions);
        options->SetActive(showsOptions);
        const std::string answer = co_await sheet->NextAnswer();
        // NextAnswer gives an empty text for a sheet that is gone, so there is nothing left to
        // close.
        if (answer.empty())
            co_return std::nullopt;
        if (answer == "Accept" || answer == "Refuse")
            choice = {answer == "Accept", answer == "Accept"};
        else if (answer == "Save")
            choice = {personalises->IsOn(), measures->IsOn()};
        else if (answer == PhoneSheet::Back && beginsWithOptions)
            choice = former;
        else
            showsOptions = answer == "Options";
    }
    sheet->Close();
    co_return choice;
}

} // namespace Kwex::Tamber
