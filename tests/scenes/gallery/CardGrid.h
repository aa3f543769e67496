#pragma once
#include "engine/objects/Component.h"

namespace Orbis {

/// Shares its rectangle evenly among its cards, in as many columns as suit the screen, and writes their names on those
/// with an empty caption.
class CardGrid final : public Component {
public:
    static void Describe(TypeBuilder<CardGrid>& type);

    /// The stage of a new card.
    SceneObject& AddCard(std::string name);

private:
    void OnStarted() override { Arrange(); }
    void OnUpdate() override { Arrange(); }
    void Arrange();

    int Columns = 3;
    int UprightColumns = 2;
    float Gap = 16;
};

} // namespace Orbis
