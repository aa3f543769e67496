#pragma once
#include "engine/objects/Component.h"
#include "game/application/round/BackendControl.h"

#include <string>

namespace Kwex::Valdor {

class Ctf2CategoryManager;

/// Answers for an unattended player in the flag rounds, as a person would: it taps a card, and the keys of a word that the
/// backend tells it. In any other round it does nothing.
class WordTypist final : public Component {
public:
    static void Describe(TypeBuilder<WordTypist>& type);

    void Init(BackendControl backend, const std::string& playerId);

private:
    Routine Play(ObjectRef<Ctf2CategoryManager> answers, BackendControl backend, std::string playerId);
    Routine TypeWord(std::string word);
};

} // namespace Kwex::Valdor
