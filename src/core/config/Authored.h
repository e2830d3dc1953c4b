#pragma once

#include <QString>

// The text of assets/config/<name>.json, which is a part of the program. Throws where there is none.
QString Authored(const QString &name);
