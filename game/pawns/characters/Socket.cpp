#include "game/pawns/characters/Socket.h"

namespace Kwex::Valdor {

void Socket::Describe(TypeBuilder<Socket>& type)
{
    type.Name("Kwex.Valdor.Controller.Socket");
    type.Required("SocketTransform", &Socket::SocketTransform);
}

void SocketSet::Describe(TypeBuilder<SocketSet>& type)
{
    type.Name("Kwex.Valdor.Controller.SocketSet");
    type.Member("MainHand", &SocketSet::MainHand);
    type.Member("OffHand", &SocketSet::OffHand);
    type.Member("Hat", &SocketSet::Hat);
    type.Member("Body", &SocketSet::Body);
    type.Member("Feet", &SocketSet::Feet);
    type.Member("World", &SocketSet::World);
}

void Socket::Attach(SceneObject& prop, Vector3 angles)
{
    prop.SetParent(&*SocketTransform, Keep::WorldPlace); // it keeps its size
    prop.SetLocalPosition(Vector3(0));
    prop.SetLocalAngles(angles);
    WornItem = prop;
}

ObjectRef<SceneObject> Socket::Drop()
{
    if (SocketTransform->ChildCount() == 0)
        return nullptr;
    SceneObject& item = SocketTransform->Child(0);
    item.SetParent(nullptr, Keep::WorldPlace);
    item.SetPosition(item.Position() * Vector3(1, 0, 1));
    item.SetRotation(NoRotation);
    Clear();
    return item;
}

std::vector<ObjectRef<SceneObject>> Socket::DropAll()
{
    std::vector<ObjectRef<SceneObject>> items;
    while (const ObjectRef<SceneObject> item = Drop())
        items.push_back(item);
    return items;
}

std::vector<ObjectRef<SceneObject>> Socket::DropFlag()
{
    if (WornItem)
        WornItem->SetParent(&*SocketTransform, Keep::WorldPlace);
    return DropAll();
}

} // namespace Kwex::Valdor
