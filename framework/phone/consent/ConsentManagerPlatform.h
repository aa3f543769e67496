#pragma once
#include "engine/base/Json.h"
#include "framework/phone/ports/ConsentForms.h"
#include "framework/services/CallbackResponse.h"

namespace Kwex::Tamber {

struct ShowPrivacyOptionsFormResult {
    // A digit for each purpose; empty where nothing is stored.
    std::string PurposeConsents;
    std::string PurposeLegitimateInterests;
};

struct ShowConsentFormResult : ShowPrivacyOptionsFormResult {
    bool Shown = false;
    Tamber::ConsentStatus ConsentStatus = Tamber::ConsentStatus::Unknown;
};

/// Runs the consent platform's flow, and reads back what it has stored. A failure's support code is the platform's error code.
class ConsentManagerPlatform final : public Shared {
public:
    static constexpr const char* DebugForceEeaKey = "debug-force-eea";

    /// First, and to its end.
    Task<CallbackResponse> Init();

    Task<CallbackResponseOf<ShowConsentFormResult>> ShowConsentFormIfRequired();
    Task<CallbackResponseOf<ShowPrivacyOptionsFormResult>> ShowPrivacyOptionsForm();
    static bool PrivacyOptionsRequired();
    void Reset();

    // Nothing without the developers' tools. The setting counts from the next Init on.
    static void OpenDebugScene();
    static void SetDebugSettings(bool forceEea);
    static bool ForcesEea();

    /// An object, as it was after the last step.
    Json IabTcfData{.Type = Json::Kind::Object};

private:
    /// Reads the values anew where the step has succeeded.
    CallbackResponse Conclude(std::optional<FormError> error);
    ShowPrivacyOptionsFormResult Purposes() const;
};

} // namespace Kwex::Tamber
