#pragma once

#include <QString>

namespace Server {

// Whether a text holds words that nobody should have to read.
bool IsProfane(const QString &text);
// The text with something else in place of each of them.
QString Polite(const QString &text, const QString &instead);

}
