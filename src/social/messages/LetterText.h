#pragma once

#include <QString>

// The server and other players' games write in Persian. What they usually say is told here in the player's
// language: assets/config/letters.json. Only the first line is looked up: a player's own words follow it.
QString LetterText(const QString &text);
