#pragma once

#include "platform/SceneObject.h"

// Opens the game's page in its store, and other apps, on a phone that has them.
class VexaTools : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    static constexpr QLatin1StringView bazaarVotePageUri{ "bazaar://details?id=" };
    static constexpr QLatin1StringView myketVotePageUri{ "myket://details?id=" };
    static constexpr QLatin1StringView googleVotePageUri{ "https://play.google.com/store/apps/details?id=" };

    struct App {
        QString packageName;
        QString installedAppUri;
        QString appUrl;
        QString id;
    };

    void RateUs();
    void OpenApps(const App &app);
    void Call(const QString &method, const QStringList &args);
};
