#include "VexaHttpClientBridge.h"

using namespace Qt::StringLiterals;

void VexaHttpClientBridge::RequestText(const QString &method, const QString &url, const Headers &headers,
                                       const QString &bodyJson, Milliseconds timeout, const OnDone &onDone,
                                       const OnError &onError)
{
    if (RequestTextHandler)
        return RequestTextHandler(method, url, headers, bodyJson, timeout, onDone, onError);
    Error error;
    error.backend = u"Bridge"_s;
    error.errorType = HttpErrorType::PluginFailure;
    error.message = u"VexaHttpClient bridge is not registered."_s;
    if (onError)
        onError(error);
}

void VexaHttpClient::RegisterBridge()
{
    VexaHttpClientBridge::RequestTextHandler =
        [](const QString &method, const QString &url, const Headers &headers, const QString &bodyJson,
           Milliseconds timeout, const auto &onDone, const auto &onError) {
            const auto known = EnumFrom<RequestMethods>(method, Qt::CaseInsensitive);
            RequestText({ known.value_or(RequestMethods::Get), url, headers, bodyJson, timeout }, onDone,
                        onError);
        };
}
