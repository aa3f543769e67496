#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Clone.h"

// Objects written as files. A file holds one object with all below it, be it a card or a scene:
//
//   { "name": "Card", "id": "card", "active": true, "layer": 5, "tag": "Player",
//     "position": [0, 1, 0], "rotation": [0, 90, 0], "scale": 2,
//     "components": [ { "_t": "PriceLabel", "Amount": 5, "Icon": "Frame/Icon" } ],
//     "children":   [ { "name": "Frame" } ] }
//
// A child has its parent's layer unless it names one. An object may start as a copy of a template. Components that it has
// already (of that class, or else of one derived from it) are then changed, others added,
// and "changes" reaches objects within the copy:
//
//   { "template": "templates/ShopCard.json", "name": "Gold",
//     "components": [ { "_t": "PriceLabel", "Amount": 50 } ],
//     "changes":    [ { "at": "Frame/Icon", "active": false } ] }
//
// A reference is the path from the object it is written in ("." is that object, ".." its parent), or begins at "#id" for
// anywhere in the same file. Where a component is wanted, it is the first one of that kind on the object.
// A scene is the file scenes/NAME.json, whose top object has only "children".
namespace Orbis {

using Template = AssetRef<SceneObject>;

/// The sleeping tree of a file. Throws a DataError with all its mistakes.
Ref<SceneObject> ReadObjects(const Authored& text);
Ref<SceneObject> LoadTemplate(const AssetFile& file);

/// A clone of the template with this key. Without a parent it goes to the active scene.
SceneObject& Instantiate(const std::string& key, SceneObject* parent = nullptr);

inline SceneObject& Instantiate(const Template& source, SceneObject* parent = nullptr)
{
    return Clone(*source, parent);
}

} // namespace Orbis
