#include "OnlineTableScreens.h"

#include "Screens.h"

#include "hokm/ai/HokmAi.h"
#include "hokm/deals/DealSource.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/play/table/QuickChat.h"
#include "online/voice/GameVoice.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <numeric>

using namespace Qt::StringLiterals;

namespace {

ShuffledCard deck;

void Do(Task task)
{
    TaskHandle running;
    OnlineHokmHelper::Instance->StartTask(running, std::move(task));
    for (int i = 0; running && i < 3000; ++i)
        TestProgram::Step();
}

HokmGameManger &Game()
{
    return *HokmGameManger::Instance;
}

// Plays until the player, who is the hakem, chooses the trump suit.
void SitDown(int players)
{
    Random::Seed(11);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    Preferences::SetText(u"client_id"_s, u"me"_s);
    const auto map = std::make_shared<OnlineGameModeInfo>();
    map->name = u"Shiraz"_s;
    map->nameFa = u"شیراز"_s;
    map->pay = 500;
    map->playersCount = quint8(players);
    OnlineEntry::Current().map = map;
    std::vector<RoomOnlinePlayer> people{
        { .PlayerId = u"me"_s, .Name = u"Arman"_s, .Border = 12, .Avatar = 31 },
        { .PlayerId = u"b"_s, .Name = u"Taraneh"_s, .Border = -3, .Avatar = 16 },
        { .PlayerId = u"c"_s,
          .Name = u"نسیم"_s,
          .Border = 34,
          .Avatar = 3,
          .VerificationType = VerificationType::Blue },
        { .PlayerId = u"d"_s, .Name = u"Siavash"_s, .Border = 21, .Avatar = 1 },
    };
    people.resize(players);
    const RoomMetaData room{ .RoomCondition = 7, .PlayerPositionType = PlayerPositionType::TypeTwo };
    const auto game = OnlineHokmHelper::Instance;
    Do(game->InitStartGame(room, people));
    Do(game->SetHakemInGame(false, u"me"_s, room, {}, {}));
    std::vector<int> cards(DeckSize);
    std::iota(cards.begin(), cards.end(), 0);
    Random::Shuffle(cards);
    deck.CardsIndex = std::vector<quint8>(cards.begin(), cards.end());
    Do(game->GiveHokmHand(deck));
}

}

void PlayUntil(size_t cards)
{
    SitDown(4);
    const auto game = OnlineHokmHelper::Instance;
    const KhalType hokm = HokmAi::ChooseHokm(Game().seats[0].cards);
    OnlineUIHelper::Instance->PlayHokmAnimation(hokm, false);
    Do(game->GiveHand(deck, hokm));
    HokmTable room = Game();
    while (room.playedCards.size() < cards) {
        PlayCard play{ .PlayedAs = room.seats[room.activePlayer].id };
        play.CardIndex = quint8(HokmAi(room).ChooseCard().index);
        room.Play(room.activePlayer, CardAt(play.CardIndex));
        if (room.PassTurn(room.NextPlayer())) {
            const int winner = room.Winner();
            room.ClearTrick();
            room.PassTurn(winner);
        }
        Do(game->PlayCardInGame(play, room.seats[room.activePlayer].id));
    }
    TestProgram::Step(40);
}

SCREEN(OnlineTrumps)
{
    SitDown(4);
    const auto table = OnlineUIHelper::Instance;
    table->StartTask(table->ShowHokmUI({}));
    TestProgram::Step(90);
}

SCREEN(OnlineTrick)
{
    PlayUntil(11);
    const auto table = OnlineUIHelper::Instance;
    table->ShowLowConnectionUI(true, u"b"_s);
    table->ShowOtherPlayerSyncingUI(true, u"c"_s);
    OnlineHokmHelper::Instance->ChangeIsBot(u"d"_s, true);
    TestProgram::Step(30);
}

SCREEN(OnlineVoices)
{
    PlayUntil(11);
    const auto &seats = GameVoice::Instance->seats;
    for (int seat = 1; seat < 4; ++seat)
        seats[seat]->SetOtherVoiceUI(true, seat == 1);
    seats[2]->SetPlayerSpeaking(true);
    seats[2]->canReport = true;
    seats[0]->SetLocalVoiceUI(true);
    seats[0]->microphoneOn = true;
    TestProgram::Step(60);
}

SCREEN(OnlineWords)
{
    PlayUntil(6);
    QuickChat::Instance->ShowEmojiReaction(0, 2);
    QuickChat::Instance->ShowEmojiReaction(5, 1);
    QuickChat::Instance->ShowTextReaction(0, 3);
    TestProgram::Step(40);
}

SCREEN(OnlineOpenHands)
{
    PlayUntil(32);
    Game().hokmUIHelper->ShowHands();
    TestProgram::Step(60);
}

SCREEN(OnlineSyncing)
{
    PlayUntil(5);
    OnlineUIHelper::Instance->ShowSyncingUI(true);
    TestProgram::Step(30);
}

SCREEN(OnlineSeat)
{
    PlayUntil(5);
    OnlineHokmHelper::Instance->OpenPlayerPanel(2);
    TestProgram::Step(30);
}

SCREEN(OnlineSpeaker)
{
    PlayUntil(5);
    GameVoice::Instance->seats[2]->SetPlayerSpeaking(true);
    GameVoice::Instance->seats[2]->canReport = true;
    OnlineHokmHelper::Instance->OpenPlayerPanel(2);
    TestProgram::Step(30);
}

SCREEN(OnlineMenu)
{
    PlayUntil(5);
    GameManager::instance->gameMode = GameMode::Online;
    OnlineUIHelper::Instance->OnClickHomeBtn(UIManager::instance->inGameSetting.OrNull());
    TestProgram::Step(30);
}

SCREEN(OnlineReactions)
{
    PlayUntil(5);
    QuickChat::Instance->OpenEmojiPanel();
    TestProgram::Step(30);
}

SCREEN(OnlinePhrases)
{
    PlayUntil(5);
    OnlineEntry::Current().map->mapType = MapType::Zize;
    QuickChat::Instance->OpenEmojiPanel();
    QuickChat::Instance->vipChatBlock->SetActive(false);
    TestProgram::Step(30);
}

SCREEN(OnlineLeftGame)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    OnlineUIHelper::Instance->RejoinPanel(true);
    TestProgram::Step(30);
}

SCREEN(OnlineLeftGameWithoutServer)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    OnlineUIHelper::Instance->RejoinPanel(true);
    OnlineUIHelper::Instance->unreachable = true;
    TestProgram::Step(30);
}

SCREEN(DuelGifts)
{
    SitDown(2);
    const auto table = OnlineUIHelper::Instance;
    table->PlayHokmAnimation(KhalType::Pik, false);
    Do(table->ShowRemoveCardUI());
    Do(table->RemoveCard({ .PlayedAs = u"me"_s, .CardIndex = quint8(Game().seats[0].cards[1].index) }));
    TestProgram::Step(60);
}

SCREEN(DuelPair)
{
    SitDown(2);
    const auto table = OnlineUIHelper::Instance;
    table->PlayHokmAnimation(KhalType::Pik, false);
    Do(table->ShowRemoveCardUI());
    for (const int seat : { 0, 2 }) {
        for (int i = seat == 0 ? 3 : 2; i > 0; --i)
            Do(table->RemoveCard({ .PlayedAs = Game().seats[seat].id,
                                   .CardIndex = quint8(Game().seats[seat].cards[0].index) }));
    }
    table->StartChoosingCard(deck, u"me"_s);
    for (int pair = 0; pair < 10; ++pair) {
        const QString who = pair % 2 ? u"b"_s : u"me"_s;
        Do(table->ChooseCard({ .PlayedAs = who, .CardIndex = deck.CardsIndex->at(10 + pair * 2) }));
        table->Give2PlayersCard(deck, pair % 2 ? u"me"_s : u"b"_s);
    }
    TestProgram::Step(60);
}
