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
    for (const Page &page : pages)
        All().emplace(QLatin1StringView(page.path), page);
}

const Pages::Page *Pages::At(const QString &path)
{
    const auto found = All().find(path);
    return found == All().end() ? nullptr : &found->second;
}

QString Pages::HostOf(const QHttpServerRequest &request)
{
    return QString::fromLatin1(request.value("Host"));
}
