#pragma once

#include <QString>

// What the server shows of the player to others, as the JSON object that travels with his save.
QString ExposedData(int level, bool isKing);
