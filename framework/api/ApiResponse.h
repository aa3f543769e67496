#pragma once
#include "engine/base/Type.h"
#include "framework/http/HttpResponse.h"

namespace Kwex::Tamber {

enum class ApiResponseStatus { Ok, Error, AuthenticationError, Maintenance, InputError, MustUpdate };

void Describe(TypeBuilder<ApiResponseStatus>& type);

/// The envelope of every answer. Its defaults stand for an answer that could not be read.
struct ApiResponseModel : Shared {
    static void Describe(TypeBuilder<ApiResponseModel>& type);

    bool Ok = false;
    ApiResponseStatus Status = ApiResponseStatus::Error;
    std::string Msg;
};

/// The envelope of a call that brings a record. T is any described struct or class.
template <class T>
struct ApiResponseModelOf final : ApiResponseModel {
    static constexpr bool IsShared = std::is_base_of_v<Shared, T>;

    static void Describe(TypeBuilder<ApiResponseModelOf>& type)
    {
        type.Name("Kwex.Tamber.Service.Util.Api.ApiResponseModelOf");
        type.template Base<ApiResponseModel>();
        type.Member("Record", &ApiResponseModelOf::Record);
    }

    /// A plain struct stays where the worker has built it, and keeps this envelope alive.
    Ref<T> ShareRecord()
    {
        if constexpr (IsShared)
            return Record;
        else
            return Ref<T>(Record ? &*Record : nullptr, this);
    }

    std::conditional_t<IsShared, Ref<T>, std::optional<T>> Record;
};

/// What became of the exchange, and of reading its body.
struct ApiSupportCode : HttpSupportCode {
    std::string ToString() const;

    ServiceEndPointCode ApiEndPointCode;
    std::exception_ptr ApiException; // from decrypting, unpacking or parsing
};

struct ApiResponse {
    bool Fail() const { return !Ok; }

    bool Ok = false;
    ApiResponseStatus Status = ApiResponseStatus::Error;
    std::string Msg;
    ApiSupportCode SupportCode;

    /// Maintenance or a required update: the application has taken charge.
    bool IsHandledCentrally = false;

    Ref<ApiResponseModel> Envelope; // null where none could be read
};

template <class T>
struct ApiResponseOf : ApiResponse {
    explicit ApiResponseOf(ApiResponse response) : ApiResponse(std::move(response))
    {
        if (const auto typed = Envelope.As<ApiResponseModelOf<T>>())
            Record = typed->ShareRecord();
    }

    Ref<T> Record; // null where the answer has none
};

} // namespace Kwex::Tamber
