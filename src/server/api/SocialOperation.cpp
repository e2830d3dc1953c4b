#include "SocialOperation.h"

using namespace Qt::StringLiterals;

void SendSocial(RequestType kind, RequestMethods method, const char *keys, const QStringList &values,
                const Post::Callback &onComplete, const Post::Callback &onError, const Post::Options &options)
{
    Post::Pairs pairs;
    qsizetype next = 0;
    const bool isGet = method == RequestMethods::Get;
    for (QString key : QString::fromLatin1(keys).split(u' ', Qt::SkipEmptyParts)) {
        if (const qsizetype equals = key.indexOf(u'='); equals >= 0) {
            pairs.emplace_back(key.first(equals), key.sliced(equals + 1));
            continue;
        }
        const QString &value = values.at(next++);
        const bool mayLack = key.endsWith(u'?');
        if (mayLack)
            key.chop(1);
        if (!value.isEmpty() || !(isGet || mayLack))
            pairs.emplace_back(key, value);
    }
    if (isGet)
        Post::Request(kind, method, onComplete, onError, pairs, {}, options);
    else
        Post::Request(kind, method, onComplete, onError, {}, pairs, options);
}
