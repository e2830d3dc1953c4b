#pragma once

#include <QString>

#include <functional>

struct AddDiamondResponse;

// Diamonds belong to the player's account on the publisher's website, so the server adds them.
class DiamondManager {
public:
    static void AddDiamond(const QString &resourceName, int value,
                           const std::function<void(const AddDiamondResponse &)> &onDone,
                           const std::function<void(const QString &why)> &onError);
};
