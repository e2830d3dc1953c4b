#pragma once

#include <QHttpServerRequest>
#include <QHttpServerResponse>
#include <QString>

#include <vector>

namespace Server {

// What a feature serves outside the API: files, web pages, other services.
//
//     const Pages pages({ { "storeFile", "v1/client/object/new", StoreFile } });
//
// A path that ends with a slash matches everything below it.
class Pages {
public:
    using Job = QHttpServerResponse (*)(const QHttpServerRequest &request);
    struct Page {
        const char *name; // for tests that make it fail
        const char *path;
        Job job;
    };

    Pages(const std::vector<Page> &pages);

    static const Page *At(const QString &path);
    // The address under which the client reached this server, "127.0.0.1:5500".
    static QString HostOf(const QHttpServerRequest &request);
};

}
