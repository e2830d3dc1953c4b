#pragma once

#include <QString>

// What other players may see, as a JSON object that is uploaded together with the save.
QString ExposedData(int level, bool isKing);
