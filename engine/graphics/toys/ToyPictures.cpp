#include "engine/graphics/toys/ToyPictures.h"

#include "engine/assets/Assets.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/graphics/toys/SoftShadow.h"
#include "engine/graphics/toys/ToyBox.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

namespace Orbis {

namespace fs = std::filesystem;

namespace {

/// Raise it when code changes what pictures look like. Changes to the content are noticed without.
constexpr int StudioVersion = 1;

std::string NameForContent()
{
    std::string all;
    for (const char* key :
        {ToyBox::MeshesKey, ToyBox::FellowKey, ToyTexture::MotifsKey, "shaders/Common.glsl", "shaders/Toy.glsl"})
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

void ToyPictures::Order(ToyTexture& texture)
{
    try {
        texture.Write(Picture::Decode(ReadFile(FileOf(texture)), texture.Key));
    } catch (const Error&) { // never kept, or damaged: it is only a copy
        Waiting.emplace_back(&texture);
    }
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

bool ToyPictures::TakeNext()
{
    if (Waiting.empty())
        return false;
    const Ref<ToyTexture> texture = std::move(Waiting.front());
    Waiting.pop_front();
    Guard([&] {
        Studio& studio = Room ? *Room : Room.emplace(Engine::Get<ToyBox>());
        Picture picture = studio.Take(texture->Motif, texture->ToySize);
        if (texture->HasShadow)
            picture = WithSoftShadow(picture);
        texture->Write(picture);
        Keep(*texture, std::move(picture));
    });
    return true;
}

bool ToyPictures::TakeAll()
{
    const bool wereWaiting = !Waiting.empty();
    while (TakeNext()) {}
    return wereWaiting;
}

} // namespace Orbis
