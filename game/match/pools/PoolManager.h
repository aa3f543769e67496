#pragma once
#include "game/match/pools/ObjectPooler.h"

namespace Kwex::Valdor {

/// A round's pools. ObjectPooler says what each call does.
class PoolManager final : public Component {
public:
    static void Describe(TypeBuilder<PoolManager>& type);

    void Init(const std::vector<PoolingObject>& pools);

    ObjectRef<SceneObject> GetObject(std::string_view id, Vector3 position, Quaternion rotation)
    {
        return Pooler.GetObject(id, position, rotation);
    }

    void ReturnObject(std::string_view uid, SceneObject& object) { Pooler.ReturnObject(uid, object); }

    /// To the pool of its name.
    void ReturnObject(SceneObject& object) { Pooler.ReturnObject(object.Name, object); }
    void ReturnObjectAfterSeconds(SceneObject& object, float seconds) { ObjectPooler::ReturnObjectAfterSeconds(object, seconds); }
    void ClearPools() { Pooler.ClearPools(); }

private:
    ObjectPooler Pooler;
};

} // namespace Kwex::Valdor
