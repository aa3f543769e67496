#pragma once
#include "engine/base/Maths.h"
#include "game/modes/letterfloor/WlfBoardsManager.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

/// One board of the tutorial. Its texts must fit the cells in every language.
struct WlfMiniSectionConfig {
    static void Describe(TypeBuilder<WlfMiniSectionConfig>& type);

    /// The answer along its cells, and elsewhere any of the letters that it lacks.
    /// Throws ArgumentError where the cells are too few or off the board, or where no letter is left for the others.
    WlfBoardSection Build(int order, std::string hint, std::string_view answer, std::string_view randomLetters) const;

    int GridLength = 0; ///< across
    int GridHeight = 0; ///< along
    TextKey HintKey{};
    TextKey Answer{};
    TextKey RandomLetters{};
    std::vector<Vector2> AnswerLetterBoardPosition; ///< in the order of the word
};

class WlfMiniConfig final : public GameModeSinglePlayerConfig {
public:
    static void Describe(TypeBuilder<WlfMiniConfig>& type);

    /// In the player's language.
    std::vector<WlfBoardSection> BuildSections() const;

    std::vector<WlfMiniSectionConfig> Sections;
};

} // namespace Kwex::Valdor
