#include "TestPredictCupReward.h"

#include <algorithm>

void TestPredictCupReward::SetRewardTest()
{
    const auto share = [](qint64 whole, int parts) { return parts ? whole / parts : 0; };
    const qint64 gain = share(roomFee - predictFee, roomDivide);
    cupRewardList.clear();
    for (int a = 0; a < condition; ++a) {
        for (int b = 0; b < condition; ++b) {
            const int ahead = a - b;
            const qint64 hands =
                qint64(predictOnA) * (condition - ahead) + qint64(predictOnB) * (condition + ahead);
            cupRewardList.push_back(int(share(hands * condition * gain, divide)));
        }
    }
    if (cupRewardList.empty())
        return;
    std::ranges::sort(cupRewardList);
    qInfo(
        "condition = %d / roomFee = %d / predictFee = %d / roomDivide = %d / Min Value = %d / Max Value = %d",
        condition.value(), roomFee.value(), predictFee.value(), roomDivide.value(), cupRewardList.front(),
        cupRewardList.back());
}

#include "moc_TestPredictCupReward.cpp"
