#include "Utils.h"

#include "platform/Clock.h"
#include "platform/Random.h"
#include "platform/services/Files.h"

#include <QFile>
#include <QPointer>
#include <QQuickWindow>
#include <QXmlStreamReader>

#include <cmath>
#include <numeric>

using namespace Qt::StringLiterals;

std::vector<int> Utils::RandomList(int num)
{
    std::vector<int> list(std::max(0, num));
    std::iota(list.begin(), list.end(), 0);
    Random::Shuffle(list);
    return list;
}

QString Utils::RandomList(QString str, int max)
{
    Random::Shuffle(str);
    return str.first(std::min<qsizetype>(str.size(), max));
}

QString Utils::CreateId()
{
    const QString digits = QString::number(Random::Int(0, 1'000'000));
    const QString letters = RandomList(u"abcdefghijklmnopqrstuvwxyz"_s, int(digits.size()));
    QString id;
    for (qsizetype i = 0; i < digits.size(); ++i)
        id += QString(digits[i]) + letters[i];
    return id;
}

QDateTime Utils::StampToDateTime(double unixTimeStamp, bool convertToLocalTime)
{
    const auto time = QDateTime::fromMSecsSinceEpoch(std::llround(unixTimeStamp * 1000), Qt::UTC);
    return convertToLocalTime ? time.toLocalTime() : time;
}

int Utils::InputProcess(bool positive, bool negative, int &tampSign)
{
    if (!positive && !negative)
        return tampSign = 0;
    if (tampSign == 0)
        tampSign = positive - negative;
    if (tampSign < 0)
        return positive ? 1 : -1;
    if (tampSign > 0)
        return negative ? -1 : 1;
    return 0;
}

Task Utils::TimerGo(float time, std::function<void(float)> update, std::function<void()> onDone)
{
    for (float passed = 0; passed < time; co_await NextFrame()) {
        passed += GameTime::FrameSeconds();
        update(passed);
    }
    onDone();
}

Utils::Words Utils::XML_Parse(const QString &XML_FileLocation)
{
    QFile file(XML_FileLocation);
    if (!file.open(QFile::ReadOnly))
        throw std::runtime_error("the table doesn't exist");
    QXmlStreamReader table(&file);
    Words words;
    table.readNextStartElement();
    while (table.readNextStartElement()) {
        QStringList row;
        while (table.readNextStartElement())
            row += table.readElementText(QXmlStreamReader::IncludeChildElements).trimmed();
        words.emplace(row.value(0), row.value(1));
        if (row.size() < 2)
            table.raiseError(u"a row is too short"_s);
    }
    if (table.hasError())
        throw std::runtime_error(table.errorString().toStdString());
    return words;
}

Task Utils::ScreenshotAndSave(QQuickWindow *window, std::function<void(const QString &path)> onDone)
{
    const QPointer<QQuickWindow> shown = window;
    co_await EndOfFrame();
    const QString path = Files::PathOf(Clock::Now().toString(u"[hh-mm-ss-zzz]"_s) + u".jpg"_s);
    if (!shown || !shown->grabWindow().save(path))
        throw std::runtime_error("the picture can't be saved");
    onDone(path);
}

Utils::Words Utils::RemoveUsslessWords(int maxNoOfWord, int minNoOfWord, Words words)
{
    std::erase_if(words, [=](const auto &word) {
        return word.first.size() < minNoOfWord || word.first.size() > maxNoOfWord;
    });
    return words;
}

Utils::Words Utils::RemoveWordsWith(const QString &alphabet, Words words)
{
    std::erase_if(words, [&](const auto &word) { return word.first.contains(alphabet); });
    return words;
}

Utils::Words Utils::ReplaceWordsAlphabet(const QString &oldAlphabet, const QString &newAlphabet,
                                         const Words &words)
{
    Words replaced;
    for (const auto &[word, meaning] : words)
        replaced.emplace(QString(word).replace(oldAlphabet, newAlphabet), meaning);
    return replaced;
}
