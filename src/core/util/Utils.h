#pragma once

#include "platform/Ref.h"
#include "platform/Task.h"

#include <QDateTime>

#include <map>
#include <vector>

class Animator;
class QQuickWindow;

class Utils {
public:
    using Words = std::map<QString, QString>;

    static std::vector<int> RandomList(int num);     // 0 to num - 1 in random order
    static QString RandomList(QString str, int max); // at most so many of its characters, in random order
    static QString CreateId();                       // digits and letters by turns, no letter twice

    static QDateTime StampToDateTime(double unixTimeStamp, bool convertToLocalTime = false);
    static qint64 SecondToTicks(int second) { return second * qint64(10'000'000); } // of 100 nanoseconds

    // Of two opposing buttons that are held, the one pressed last wins: 1, -1 or 0. `tampSign` belongs to the
    // pair and begins with 0.
    static int InputProcess(bool positive, bool negative, int &tampSign);

    // `update` is told the seconds that have passed, in each frame.
    static Task TimerGo(float time, std::function<void(float)> update, std::function<void()> onDone);

    // Of a table of words with what they stand for.
    static Words RemoveUsslessWords(int maxNoOfWord, int minNoOfWord, Words words);
    static Words RemoveWordsWith(const QString &alphabet, Words words);
    static Words ReplaceWordsAlphabet(const QString &oldAlphabet, const QString &newAlphabet,
                                      const Words &words);

    // Such a table, of a file that came with the game: rows of two texts. The first row of a word holds.
    static Words XML_Parse(const QString &XML_FileLocation);

    // Into the game's folder; `onDone` is told where.
    static Task ScreenshotAndSave(QQuickWindow *window, std::function<void(const QString &path)> onDone);

    // --- animations
    using Callback = std::function<void()>;

    struct Clip {
        QString name;
        float length = 0; // seconds
    };
    static float GetClipLength(const QString &clipName, const std::vector<Clip> &clips);
    // How far a layer has come in a state, 0 to 1; 0 while it is in another.
    static float GetClipNormalizedtime(const Animator &animator, int layer, const QString &clipName);
    // States that don't loop and lie far outside their time begin again.
    static void NormilizedAnimator(Animator &animator);

    // Each plays a state and ends with it. `force` enters it at once, otherwise by its trigger. `value` is
    // the speed that `parameter` holds: below 0 the state runs from its end to its start.
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force);
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force,
                             bool resume);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, float transitionSpeed,
                             QString parameter, float value, bool reverse, bool nomalizedTime,
                             Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool nomalizedTime, Callback onStart, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, float nomalizedTime, Callback onStart, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool nomalizedTime, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool reverse, bool nomalizedTime, Callback onStart, Callback onEnd);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, QString parameter,
                             float value, bool reverse, bool nomalizedTime, float transitionSpeed,
                             Callback onDone);
};
