#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

/// A row of the banner: a door's letter and its answer.
class TrvTriviaAnswer final : public Component {
public:
    static void Describe(TypeBuilder<TrvTriviaAnswer>& type);

    void SetupTrivia(std::string index, std::string answer);
    void LayoutBase();
    void LayoutCorrect();
    void LayoutWrong();

private:
    ObjectRef<TextController> TextIndex;
    ObjectRef<TextController> TextAnswer;
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

} // namespace Kwex::Valdor
