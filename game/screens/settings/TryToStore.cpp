/*
 * Repeats a storing call until it goes through or the player closes the error overlay that follows
 * each FileError.
 */
#include "game/screens/settings/TryToStore.h"

#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"

namespace Kwex::Valdor {

/// Whether it was stored.
static bool StoreOnce(const std::function<void()>& store)
{
    try {
        store();
        // Reached only if store has thrown nothing. An exception other than FileError isn't caught
        // and ends the loop as well.
        return true;
    } catch (const FileError&) {
        Log::E(std::current_exception());
        return false;
    }
}

Task<bool> TryToStore(std::function<void()> store)
{
    while (!StoreOnce(store)) {
        const auto data = MakeRef<NetworkErrorSceneData>(/*canClose=*/true, /*hasContactUs=*/false);
        data->Title = TextKey::no_space_modal_title;
        data->OtherCause = TextKey::no_space_modal_description_2;
        const Ref<NetworkErrorScene> error = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(data);
        // Every answer but Close goes round again and calls store anew, so store must bear being
        // run more than once.
        if (co_await error->WaitOption() == NetworkErrorModalOption::Close)
            co_return false;
    }
    co_return true;
}

} // namespace Kwex::Valdor
