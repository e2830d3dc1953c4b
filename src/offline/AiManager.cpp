#include "AiManager.h"

#include "OfflineHokmHelper.h"
#include "hokm/ai/HokmAi.h"
#include "platform/Random.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"

Task AiManager::AiPlayCard()
{
    const int seat = HokmGameManger::Instance->activePlayer;
    co_await Seconds(Random::Float(0.5f, 1));
    const auto game = HokmGameManger::Instance;
    if (!game->gameOn || game->activePlayer != seat || !game->seats.at(seat).isMyTurn)
        co_return;
    OfflineHokmHelper::Instance->PlayCard(game->Card(HokmAi(*game).ChooseCard().index));
}

Task AiManager::AiChooseHokm()
{
    co_await Seconds(1);
    const auto game = HokmGameManger::Instance;
    game->ChooseHokm(HokmAi::ChooseHokm(game->seats.at(game->hakemNum).cards));
}

#include "moc_AiManager.cpp"
