#pragma once

#include <QString>

// The text of assets/config/<name>.json, which is built into the program. Throws if it doesn't exist.
QString Authored(const QString &name);
