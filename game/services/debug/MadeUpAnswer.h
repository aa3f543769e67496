#pragma once
#include "game/services/Answers.h"

namespace Kwex::Valdor {

/// A success for which no backend was asked.
template <class T>
ServiceResponseOf<T> MadeUpAnswer(T data, Tamber::ServiceCode code)
{
    return ServiceResponseOf<T>::CreateSuccessEmptyServiceResponse(std::move(data), code);
}

} // namespace Kwex::Valdor
