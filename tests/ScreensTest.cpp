#include "GameTest.h"

#include <QDirIterator>
#include <QQmlComponent>
#include <QQmlEngine>

using namespace Qt::StringLiterals;

class ScreensTest : public GameTest {};

// The build doesn't report a misspelt property.
TEST_F(ScreensTest, EachCanBeBuiltAndHasAUniqueName)
{
    std::map<QString, QString> files;
    for (QDirIterator all(u":/Tavirel"_s, { u"*.qml"_s }, QDir::Files, QDirIterator::Subdirectories);
         all.hasNext();) {
        const QString file = all.next(), type = all.fileInfo().baseName();
        const QQmlComponent screen(qmlEngine(&Scenes::Stage()), QUrl(u"qrc"_s + file));
        EXPECT_FALSE(screen.isError()) << screen.errorString().toStdString();
        EXPECT_FALSE(QMetaType::fromName(type.toUtf8() + '*').isValid())
            << "a class has the name of " << file.toStdString() << " and hides it";
        const auto [other, isNew] = files.emplace(type, file);
        EXPECT_TRUE(isNew) << file.toStdString() << " and " << other->second.toStdString()
                           << " have the same name, so only one of them can be used";
    }
    EXPECT_GT(files.size(), 50u);
}
