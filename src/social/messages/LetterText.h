#pragma once

#include <QString>

// The server and other players' games write in Persian. Translates their usual texts with
// assets/config/letters.json. Only the first line is translated, because a player's own text may follow.
QString LetterText(const QString &text);
