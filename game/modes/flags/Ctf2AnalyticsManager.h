#pragma once
#include "game/match/analytics/BotAnalyticsManagers.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

class IGameSession;
class IOrbisSyncSystem;

/// Reports the word game, and the medal at the end.
class Ctf2AnalyticsManager final : public BaseAnalyticsManager {
public:
    static void Describe(TypeBuilder<Ctf2AnalyticsManager>& type);

    using BaseAnalyticsManager::Init;
    void Init(Ref<IGameSession> gameSession, Ref<IOrbisSyncSystem> syncSystem);

    void SendPindoOpen(const std::string& letter);
    void SendLetterDiscard(const std::string& letter);
    void SendPindoAnswered(const std::string& category, const std::string& letter, const std::string& answer, bool correct);

private:
    std::vector<std::string> CategoryNames() const;

    Ref<IGameSession> GameSession;
};

} // namespace Kwex::Valdor
