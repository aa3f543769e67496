#pragma once
#include "engine/host/System.h"
#include "engine/tasks/Task.h"
#include "engine/toys/Studio.h"
#include "engine/toys/ToyTexture.h"

#include <deque>
#include <filesystem>

namespace Orbis {

/// Gets toys' textures their pictures: from "toys/KEY.png" where the build has taken them, from the player's folder where an
/// earlier run left them, or else from the studio.
class ToyPictures final : public System {
public:
    ToyPictures();

    /// May be called in the midst of drawing: a kept picture is read on a worker, any other waits to be taken.
    void Order(ToyTexture& texture);
    void Run(FramePhase phase) override;

    /// Between pictures, with the context. One a frame keeps the game moving. False if none can be taken now.
    bool TakeNext();
    bool TakeAll();

    /// At once.
    Picture Take(const ToyTexture& texture);

    /// Where pictures are kept; all else in there is removed. Set it before the first is ordered.
    std::filesystem::path Shelf;

    /// Drawn in the place of a picture that has yet to come.
    Texture Clear{1, 1};

private:
    struct Reading {
        Ref<ToyTexture> Texture;
        Task<Picture> Kept;
    };

    void Receive(const Ref<ToyTexture>& texture, Picture kept);
    bool ReadAllNow();
    std::filesystem::path FindKept(const ToyTexture& texture);
    std::filesystem::path FileOf(const ToyTexture& texture);
    void Keep(const ToyTexture& texture, Picture picture);

    std::deque<Reading> Readings;
    std::deque<Ref<ToyTexture>> Waiting;
    std::optional<Studio> Room;
    std::filesystem::path Folder;
};

} // namespace Orbis
