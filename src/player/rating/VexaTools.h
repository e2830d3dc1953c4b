#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Opens the game's page in its store, and other apps, on a phone that has them.
class VexaTools : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, bazaarVotePageUri, "bazaar://details?id=")
    SCENE_VALUE(QString, myketVotePageUri, "myket://details?id=")
    SCENE_VALUE(QString, googleVotePageUri, "https://play.google.com/store/apps/details?id=")

public:
    using SceneObject::SceneObject;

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
