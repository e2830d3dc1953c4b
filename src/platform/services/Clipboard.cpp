#include "Clipboard.h"

#include <QClipboard>
#include <QGuiApplication>

QString Clipboard::Text()
{
    return QGuiApplication::clipboard()->text();
}

void Clipboard::SetText(const QString &text)
{
    QGuiApplication::clipboard()->setText(text);
}
