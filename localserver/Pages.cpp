#include "Pages.h"

#include <map>

using namespace Server;

namespace {

std::map<QString, Pages::Page> &All()
{
    static std::map<QString, Pages::Page> all;
    return all;
}

}

Pages::Pages(const std::vector<Page> &pages)
{
    for (const Page &page : pages) {
        if (!All().emplace(QLatin1StringView(page.path), page).second)
            qFatal("two features answer at %s", page.path);
    }
}

const Pages::Page *Pages::At(const QString &path)
{
    const auto found = All().find(path);
    if (found != All().end())
        return &found->second;
    const qsizetype slash = path.chopped(path.isEmpty() ? 0 : 1).lastIndexOf(u'/');
    return slash < 0 ? nullptr : At(path.first(slash + 1));
}

QString Pages::HostOf(const QHttpServerRequest &request)
{
    return QString::fromLatin1(request.value("Host"));
}
