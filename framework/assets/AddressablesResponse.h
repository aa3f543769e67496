#pragma once
#include "engine/assets/AssetHandle.h"
#include "framework/services/CallbackResponse.h"

namespace Kwex::Tamber {

/// A load of any type, as the manager releases it.
using AddressableHandle = AssetHandle<Shared>;

/// Its support code is empty, "addr-key" for a key that names nothing, or "addr-unknown".
struct AddressablesResponse : CallbackResponse {
    /// A success without an error.
    explicit AddressablesResponse(std::exception_ptr exception = nullptr);

    std::exception_ptr Exception;
};

template <class T>
struct AddressablesResponseOf : AddressablesResponse {
    using AddressablesResponse::AddressablesResponse;

    T Data{};

    /// Of a load, also of one that failed. It keeps the asset loaded until it is released, or its last copy goes.
    AddressableHandle OperationHandle;
};

} // namespace Kwex::Tamber
