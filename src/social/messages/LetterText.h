#pragma once

#include <QString>

// The server and other players' games write in Persian. Words their usual texts as the screens do, in both
// languages, with assets/config/letters.json. Only the first line is changed, because a player's own text may
// follow.
QString LetterText(const QString &text);
