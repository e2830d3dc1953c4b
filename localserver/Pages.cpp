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
            qFatal("two features register the path %s", page.path);
    }
}

const Pages::Page *Pages::At(const QString &path)
{
    const Page *found = nullptr;
    for (const auto &[known, page] : All()) { // sorted, so the last match is the longest
        if (path == known || (known.endsWith(u'/') && path.startsWith(known)))
            found = &page;
    }
    return found;
}

QString Pages::HostOf(const QHttpServerRequest &request)
{
    return QString::fromLatin1(request.value("Host"));
}
