#include "RpcUtil.h"

#include "VexaNetworkRealTime.h"

#include "net/connection/VexaNetworkException.h"

using namespace Qt::StringLiterals;
using VNRPlexoConnection::VexaNetworkException;

namespace VexaNetworkRealTimePlexo {

namespace {

QString GetParameterTypes(const RpcUtil::Parameters &parameters)
{
    static constexpr const char *Names[] = { "null", "bool",   "int",  "float", "double", "string",
                                             "enum", "byte[]", "list", "map",   "object" };
    static_assert(std::size(Names) == std::variant_size_v<WireValue::Held>);
    QStringList types;
    for (const WireTree &parameter : parameters)
        types += QLatin1StringView(Names[parameter.Root().held.index()]);
    return types.join(u',');
}

[[noreturn]] void Refuse(const QString &text)
{
    throw VexaNetworkException(text.toStdString());
}

}

void RpcUtil::Add(const Key &key, const Function &function)
{
    Function &known = functions[key];
    if (!known.component)
        known = function;
}

void RpcUtil::Call(const VNRPlexoConnection::RpcRequestPacket &call)
{
    const Parameters parameters = call.FunctionParameters ? *call.FunctionParameters : Parameters();
    GetFunction(call, parameters).call(parameters);
}

RpcUtil::Function RpcUtil::GetFunction(const VNRPlexoConnection::RpcRequestPacket &call,
                                       const Parameters &parameters)
{
    VexaNetworkRealTime::Callbacks.Raise(&IRemoteCalls::VexaNetworkRPC);
    const auto ofClass = functions.lower_bound({ call.FullMethodName, {}, 0 });
    if (ofClass == functions.end() || std::get<0>(ofClass->first) != call.FullMethodName)
        Refuse(u"this Type %1 Have No VexaNetworkRPC"_s.arg(call.FullMethodName));
    const auto found = functions.find({ call.FullMethodName, call.FunctionName, parameters.size() });
    if (found == functions.end())
        Refuse(u"Function %1 (%2) Not Found! .You Must Set VexaNetworkRPC Attribute For Your Function"_s.arg(
            call.FunctionName, GetParameterTypes(parameters)));
    if (!found->second.component)
        Refuse(u"no VexaNetworkSceneBehaviourCallbacks Exist for Function With Name "_s + call.FunctionName);
    return found->second;
}
}
