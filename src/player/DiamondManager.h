#pragma once

#include <QString>

#include <functional>

struct AddDiamondResponse;

// Diamonds lie on the player's account on the makers' website: the server adds them there.
class DiamondManager {
public:
    static void AddDiamond(const QString &resourceName, int value,
                           const std::function<void(const AddDiamondResponse &)> &onDone,
                           const std::function<void(const QString &why)> &onError);
};
