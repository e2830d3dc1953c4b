#pragma once

#include <QString>

namespace Server {

// Whether a text contains swear words.
bool IsProfane(const QString &text);
// The text with each of them replaced.
QString Censored(const QString &text, const QString &instead);

}
