#include "RobotBuyer.h"
#include "RobotLife.h"
#include "RobotVoice.h"
#include "TestProgram.h"

#include "guide/tutorial/ToturialManager.h"
#include "hokm/ai/HokmAi.h"
#include "hokm/rooms/RoomMetaData.h"
#include "net/services/notifications/ServerNotificationPlugin.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/CategoryItem.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/DuelBoard.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/GameTime.h"
#include "platform/GameWindow.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/Files.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <QTimer>

#include <cstdio>
#include <optional>

using namespace Qt::StringLiterals;

// Plays online games like a person, for tests with several games on one machine: robot FOLDER [MAP]. Its
// files are in the folder. It prints what it sees:
//     ready                         waits at home for a file "go" in its folder before it takes a seat;
//                                   for "HokmDuel", a clan war, also before it opens the lobby
//     waiting
//     purse COINS                   whenever this changes
//     seated ROOM
//     hears PLAYER=LIKENESS@TIME ...  how well it heard each player, itself first, and when the middle of
//                                   the sentence was heard
//     there, away                   whether it is at the table and has caught up with the game
//     pairs NUMBER                  how many pairs of cards have been chosen in a duel
//     hand PLAYER=POINTS ...
//     over PLAYER=POINTS ...
// and the lines of RobotLife. Its time runs SPEED times as fast, which its server has to match. With a folder
// in PICTURES, it also saves a screenshot every second, in Persian if LANGUAGE is fa. With "buyer" instead of
// the map it doesn't play, but pays: see RobotBuyer.
class Robot {
public:
    explicit Robot(QString map) : map(std::move(map)) {}

    void Act()
    {
        if (!UIManager::instance || !OnlineUIManager::Instance) {
            isReady = false; // the game is restarting
            return;
        }
        Tell();
        if (LoadingPanelHelper::instance->ActiveSelf())
            return;
        if (UIManager::instance->wonPanel->ActiveSelf() || UIManager::instance->lostPanel->ActiveSelf()) {
            if (++looks > 30 && !RobotSkill::Act(u"skip"_s))
                GameManager::instance->SkipPanel();
        } else if (OnlineUIHelper::Instance->rejoinPanel->ActiveSelf())
            OnlineUIHelper::Instance->RejoinToOldRoom(true);
        else if (UIManager::instance->table->ActiveSelf())
            Play();
        else if (!isOver && !OnlineWaitUIHelper::Instance->waitPanel->ActiveSelf() &&
                 (map != u"HokmDuel" || Files::Exists(u"go"_s))) // before a clan war, players wait at home
            Enter();
    }

private:
    // Goes through the lobby to a seat.
    void Enter()
    {
        if (UIManager::instance->mainMenu->ActiveSelf())
            return OnlineUIManager::Instance->EnterLobby();
        const auto lobby = CategoryManager::Instance;
        if (!OnlineUIManager::Instance->OnlineGamePanel->ActiveSelf())
            return;
        if (lobby->categoryScroll->ActiveInScene()) {
            for (const auto &card : lobby->categoryItems) {
                const auto wanted = OnlineUIManager::Instance->CardOf(map);
                if (wanted && card->categoryType == wanted->info->mapType)
                    card->Press();
            }
        } else if (ToturialManager::instance->popupTutorial->ActiveSelf()) {
            ToturialManager::instance->OnSubmit(false); // he knows the rules
        } else if (PopupManager::instance->popUp->ActiveSelf()) {
            PopupManager::instance->OnSubmit(true); // confirms that he is ready
        } else if (const auto card = OnlineUIManager::Instance->CardOf(map); card && card->ActiveInScene()) {
            if (!std::exchange(isReady, true))
                Say(u"ready"_s);
            card->info->havePlayerVoice = card->info->havePlayerVoiceTemp = true;
            if (Files::Exists(u"go"_s))
                card->enter->Press();
        }
    }

    void Play()
    {
        HokmGameManger &game = *HokmGameManger::Instance;
        const auto &panel = *game.hokmUIHelper;
        if (panel.hokmChoicePanel->ActiveInScene()) {
            const QString suit = NameOf(HokmAi::ChooseHokm(game.seats[0].cards));
            for (const auto &card : panel.hokmChoiceCards) {
                if (card->choice.value() == suit)
                    card->ChoiceHokm();
            }
        } else if (game.needRemoveCards > 0) {
            Give(game.Card(HokmAi::ChooseRemoveCard(game.seats[0].cards, game.hokm).index));
        } else if (game.gameOn && game.seats[0].isMyTurn && !game.seats[0].cards.empty()) {
            Give(game.Card(HokmAi(game).ChooseCard().index));
        } else if (duel) {
            auto choices = duel->pairPanel->FindAll<Button>();
            std::erase_if(choices, [](const auto &button) { return !button->ActiveInScene(); });
            if (!choices.empty())
                choices.at(Random::Int(0, int(choices.size())))->Press();
        }
    }

    static void Give(const Ref<CardHelper> &card)
    {
        if (!card->freeze)
            card->PlayCard(true);
    }

    static Ref<DuelBoard> Duel()
    {
        const auto view = HokmGameManger::Instance->hokmUIHelper;
        const auto boards = view ? view->FindAll<DuelBoard>() : RefList<DuelBoard>();
        return boards.empty() ? nullptr : boards.front();
    }

    // Only parses the room's records when they have changed.
    bool IsGameStarted()
    {
        const auto room = VexaNetworkRealTime::CurrentRoom();
        const auto properties = room ? room->Properties : RoomDataUtil::Properties();
        if (properties != std::exchange(lastProperties, properties))
            isStarted = RoomDataUtil::IsGameStarted();
        return isStarted;
    }

    // Prints what the table shows, which can be behind the room.
    void Tell()
    {
        if (const int coins = GameManager::instance->Coin; coins != std::exchange(lastCoins, coins))
            Say(u"purse %1"_s.arg(coins));
        if (VexaNetworkRealTime::InRoom() && !std::exchange(isWaiting, true))
            Say(u"waiting"_s);
        const bool isThere = VexaNetworkRealTime::IsConnected() && IsGameStarted() &&
                             !OnlineHokmRoomManager::Instance->IsCatchingUp();
        if (isThere != std::exchange(wasThere, isThere))
            Say(isThere ? u"there"_s : u"away"_s);
        const HokmGameManger &game = *HokmGameManger::Instance;
        const QString room = SavedSeat::Room();
        if (!room.isEmpty() && room != std::exchange(lastRoom, room))
            Say(u"seated "_s + room);
        if (const QString heard = voice.Act(); !heard.isEmpty())
            Say(u"hears "_s + heard);
        for (const QString &news : life.Act())
            Say(news);
        duel = Duel();
        if (const int pairs = duel ? duel->chosenPairs : 0; pairs != std::exchange(lastPairs, pairs))
            Say(u"pairs %1"_s.arg(pairs));
        const int points = game.mainScoreA + game.mainScoreB;
        if (points == std::exchange(lastPoints, points) || points == 0)
            return;
        QStringList scores;
        for (const HokmSeat &seat : game.seats) {
            if (seat.active)
                scores +=
                    u"%1=%2"_s.arg(seat.id).arg(seat.teamName == u"A"_s ? game.mainScoreA : game.mainScoreB);
        }
        scores.sort();
        isOver = game.GameIsOver();
        Say((isOver ? u"over "_s : u"hand "_s) + scores.join(u' '));
    }

    static void Say(const QString &line)
    {
        std::puts(qPrintable(line));
        std::fflush(stdout);
    }

    const QString map;
    RobotVoice voice;
    RobotLife life;
    Ref<DuelBoard> duel;
    QString lastRoom;
    RoomDataUtil::Properties lastProperties; // of the room
    int lastPoints = 0;
    int lastPairs = 0;
    int lastCoins = 0;
    int looks = 0; // at the result
    bool isReady = false;
    bool isWaiting = false;
    bool isStarted = false;
    bool wasThere = false;
    bool isOver = false;
};

int main(int argc, char **argv)
{
    TestProgram program(argc, argv);
    program.BePlayer();
    Preferences::SetInt(u"microphone"_s, 1);
    const QString pictures = qEnvironmentVariable("PICTURES");
    if (!pictures.isEmpty())
        Preferences::SetText(u"lan"_s, qEnvironmentVariable("LANGUAGE"));
    NotificationPlugin::GetInstance = [] { return std::make_shared<ServerNotificationPlugin>(); };
    GameWindow window;
    window.resize(pictures.isEmpty() ? QSize(360, 640) : QSize(720, 1280));
    window.show();
    Scenes::Load(u"BootScene"_s);
    const QString task = program.arguments().value(2, u"Thailand"_s);
    std::optional<Robot> player;
    std::optional<RobotBuyer> buyer;
    if (task == u"buyer")
        buyer.emplace();
    else
        player.emplace(task);
    const float speed = std::max(1.0f, qEnvironmentVariable("SPEED").toFloat());
    QTimer acts;
    acts.callOnTimeout([&] {
        GameTime::SetScale(speed); // the table resets it
        Guarded("A robot", [&] { player ? player->Act() : buyer->Act(); });
    });
    acts.start(int(100 / speed));
    QTimer draws;
    draws.callOnTimeout([&, number = 1000]() mutable {
        window.grabWindow().save(u"%1/%2.png"_s.arg(pictures).arg(++number));
    });
    if (!pictures.isEmpty())
        draws.start(1000);
    return program.exec();
}
