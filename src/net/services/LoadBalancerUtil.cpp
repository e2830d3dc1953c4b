#include "LoadBalancerUtil.h"

using namespace Qt::StringLiterals;

namespace {

template <class Record>
Record Read(const QString &body)
{
    return body.isEmpty() ? Record() : FromDocument<Record>(body);
}

}

ServerAddress LoadBalancerResponse::Server() const
{
    if (!Data)
        throw std::invalid_argument("the load balancer returned no server");
    const QStringList parts = Data->Address.split(u':');
    bool isPort = false;
    const quint16 port = parts.value(1).toUShort(&isPort);
    if (!isPort)
        throw std::invalid_argument("invalid address: " + Data->Address.toStdString());
    return { parts.at(0), port, Data->Protocol };
}

void LoadBalancerUtil::GetAddress(const ServiceSettings &settings, const QString &service, bool isTest,
                                  const OnResponse &onResponse, const OnError &onError)
{
    const QString url = u"%1/v1/%2/%3?protocol=%4"_s
                            .arg(settings.loadBalancerAddress, service, isTest ? u"test/get"_s : u"get"_s)
                            .arg(int(settings.protocol));
    const auto onDone = [=](const VexaHttpClientBridge::TextResponse &response) {
        try {
            if (response.statusCode == 200)
                onResponse(Read<LoadBalancerResponse>(response.bodyText));
            else if (response.statusCode == 500)
                onError(Read<LoadBalancerError>(response.bodyText).Message);
            else
                onError(QString::number(response.statusCode));
        } catch (const std::exception &failure) {
            onError(QString::fromUtf8(failure.what()));
        }
    };
    VexaHttpClientBridge::RequestText(u"Get"_s, url, {}, {}, VexaHttpClientBridge::PluginTimeout, onDone,
                                      [=](const auto &error) { onError(FormatTransportError(error)); });
}

QString LoadBalancerUtil::FormatTransportError(const VexaHttpClientBridge::Error &error)
{
    const QString kind = NameOf(error.errorType);
    if (error.errorType == HttpErrorType::Timeout || error.message.isEmpty())
        return kind;
    return kind + u": "_s + error.message;
}
