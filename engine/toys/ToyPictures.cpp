#include "engine/toys/ToyPictures.h"

#include "engine/assets/Assets.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"
#include "engine/tasks/Tasks.h"
#include "engine/toys/SoftShadow.h"
#include "engine/toys/ToyBox.h"

#include <fmt/format.h>

namespace Orbis {

namespace fs = std::filesystem;

namespace {

/// Raise it when code changes what pictures look like. Changes to the content are noticed without.
constexpr int StudioVersion = 2;

std::string NameForContent()
{
    std::string all = std::to_string(ToyRecipes::Current()->Fingerprint);
    for (const char* key : {"shaders/Common.glsl", "shaders/Toy.glsl"})
        all += Assets::Current().Open(key).Bytes();
    return fmt::format("{}-{:016x}", StudioVersion, std::hash<std::string>()(all));
}

void RemoveAllBeside(const fs::path& folder)
{
    std::error_code ignored;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder.parent_path(), ignored))
        if (entry.path() != folder)
            fs::remove_all(entry.path(), ignored);
}

/// Empty where it was never kept, or is damaged: it is only a copy.
Picture ReadKept(const fs::path& file)
{
    try {
        return Picture::Decode(ReadFile(file), file.string());
    } catch (const Error&) {
        return {};
    }
}

} // namespace

ToyPictures::ToyPictures() : Shelf(Engine::Current().Folders.Private / "toy-pictures") {}

fs::path ToyPictures::FileOf(const ToyTexture& texture)
{
    if (Folder.empty()) {
        Folder = Shelf / NameForContent();
        RemoveAllBeside(Folder);
    }
    return Folder / (texture.Key.substr(ToyTexture::KeyStart.size()) + ".png");
}

fs::path ToyPictures::FindKept(const ToyTexture& texture)
{
    const std::optional<fs::path> made = Engine::Current().Folders.Find(texture.Key + ".png");
    return made ? *made : FileOf(texture);
}

void ToyPictures::Order(ToyTexture& texture)
{
    if (!Engine::Get<Window>().HasContext()) // nobody would ever take them, and the orders would pile up
        return;
    // The file's name comes from the content, of which some may be missing. That must not end the picture that is being drawn.
    Guard([&] {
        Readings.push_back({Ref<ToyTexture>(&texture), RunOnWorker([file = FindKept(texture)] { return ReadKept(file); })});
    });
}

void ToyPictures::Run(FramePhase phase)
{
    if (phase == FramePhase::Layout)
        for (; !Readings.empty() && Readings.front().Kept.IsDone(); Readings.pop_front())
            Receive(Readings.front().Texture, Readings.front().Kept.Result());
}

void ToyPictures::Receive(const Ref<ToyTexture>& texture, Picture kept)
{
    if (kept.Width() == texture->Width() && kept.Height() == texture->Height())
        texture->Show(std::move(kept));
    else
        Waiting.push_back(texture);
}

/// For a single picture, which can't wait for the workers. False if nothing was being read.
bool ToyPictures::ReadAllNow()
{
    const std::deque<Reading> readings = std::exchange(Readings, {});
    for (const auto& [texture, kept] : readings)
        Receive(texture, kept.IsDone() ? kept.Result() : ReadKept(FindKept(*texture)));
    return !readings.empty();
}

void ToyPictures::Keep(const ToyTexture& texture, Picture picture)
{
    RunOnWorker([file = FileOf(texture), picture = std::move(picture)] {
        try {
            MakePrivateFolder(file.parent_path());
            WriteFileWhole(file, picture.ToPng());
        } catch (const FileError& error) {
            Console::Warning(fmt::format("A toy's picture will have to be taken again: {}", error.what()));
        }
    }).Forget();
}

Picture ToyPictures::Take(const ToyTexture& texture)
{
    Studio& studio = Room ? *Room : Room.emplace(Engine::Get<ToyBox>());
    const Picture picture = studio.Take(texture.Motif, texture.ToySize);
    return texture.HasShadow ? WithSoftShadow(picture) : picture;
}

bool ToyPictures::TakeNext()
{
    Window& window = Engine::Get<Window>();
    if (Waiting.empty() || window.IsContextSpoilt())
        return false;
    const Ref<ToyTexture> texture = std::move(Waiting.front());
    Waiting.pop_front();
    Guard([&] {
        Picture picture = Take(*texture);
        if (window.IsContextSpoilt()) // a blank would be kept for all later runs
            return Waiting.push_front(texture);
        texture->Show(picture);
        Keep(*texture, std::move(picture));
    });
    return true;
}

bool ToyPictures::TakeAll()
{
    const bool wereReading = ReadAllNow();
    const bool wereWaiting = TakeNext();
    while (TakeNext()) {}
    return wereReading || wereWaiting;
}

} // namespace Orbis
