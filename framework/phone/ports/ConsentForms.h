#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

#include <filesystem>
#include <optional>

namespace Kwex::Tamber {

enum class ConsentStatus { Unknown, NotRequired, Required, Obtained };
enum class PrivacyOptionsRequirementStatus { Unknown, NotRequired, Required };

struct FormError {
    int Code = 0;
    std::string Message;
};

struct ConsentRequest {
    bool IsUnderAgeOfConsent = false;
    bool ForcesEea = false; // for developers: as if the device stood where the law asks for consent
};

/// The platform that asks for consent to adverts, and remembers the answer. Each task gives its error, or nothing.
class IConsentForms {
public:
    using Simulated = class SimulatedConsentForms;
    using Outcome = Task<std::optional<FormError>>;

    virtual ~IConsentForms() = default;
    virtual Outcome Update(ConsentRequest request) = 0;
    virtual ConsentStatus Status() const = 0;
    virtual PrivacyOptionsRequirementStatus PrivacyOptions() const = 0;
    virtual bool IsFormAvailable() const = 0;
    virtual Outcome LoadForm() = 0;
    virtual Outcome LoadAndShowFormIfRequired() = 0;
    virtual Outcome ShowPrivacyOptionsForm() = 0;
    virtual void Reset() = 0;

    /// The answer under the keys of the Transparency and Consent Framework, as a JSON object.
    virtual std::string TcfValues() const = 0;
};

/// Keeps the answer in the player's folder.
class SimulatedConsentForms final : public SimulatedPort, public IConsentForms {
public:
    SimulatedConsentForms();

    Outcome Update(ConsentRequest request) override;
    ConsentStatus Status() const override;
    PrivacyOptionsRequirementStatus PrivacyOptions() const override;
    bool IsFormAvailable() const override { return Applies.value_or(false); }
    Outcome LoadForm() override;
    Outcome LoadAndShowFormIfRequired() override;
    Outcome ShowPrivacyOptionsForm() override;
    void Reset() override;
    std::string TcfValues() const override;

    bool IsRequired = true;
    bool UpdateFails = false;
    bool FormFails = false;

    /// A form for a real player. Otherwise the simulated one answers at once.
    bool IsOnScreen = Simulator::HasPlayer();
    bool PlayerAccepts = true;

private:
    Outcome Ask(bool beginsWithOptions);

    const std::filesystem::path File;
    std::optional<bool> Applies; // known from the update on
};

} // namespace Kwex::Tamber
