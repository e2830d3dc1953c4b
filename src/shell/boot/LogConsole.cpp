#include "LogConsole.h"

#include "look/Label.h"
#include "platform/MainThread.h"
#include "platform/Scenes.h"

namespace {

constexpr int MaxLines = 40;

QtMessageHandler before = nullptr;
Ref<LogConsole> listening;

void Hear(QtMsgType type, const QMessageLogContext &context, const QString &text)
{
    before(type, context, text);
    MainThread::Post([text] {
        if (listening)
            listening->Write(text);
    });
}

}

void LogConsole::Listen()
{
    Scenes::KeepAcrossScenes(this);
    SetActive(true);
    listening = this;
    // Sets `before` first, because other threads may log at any time.
    const QtMessageHandler current = qInstallMessageHandler(nullptr);
    if (current != Hear)
        before = current;
    qInstallMessageHandler(Hear);
}

void LogConsole::Write(const QString &line)
{
    lines.append(line.left(300));
    if (lines.size() > MaxLines)
        lines.removeFirst();
    text->SetText(lines.join(u'\n'));
}

#include "moc_LogConsole.cpp"
