import QtQuick
import Tavirel

// Online games against other people.
Feature {
    property alias table: table
    property alias lobby: lobby
    property alias carousels: carousels
    property alias notice: notice
    property alias noticePicture: points
    signal duelAsked()

    anchors.fill: parent
    shortcuts: [toDuel]

    FeatureButton {
        id: toDuel
        en: "Duel"; fa: "دوئل"
        icon: "duel"; locked: !lobby.online || lobby.levelNeed > 0
        onClicked: locked ? lobby.EnterLobby() : duelAsked() // the lobby explains why
    }

    // --- the table
    OnlineHokmHelper {
        id: leader
        seatSheet: seatSheet
        seatMarks: Component { SeatMarks { onAsked: leader.OpenPlayerPanel(index) } }
    }
    OnlineUIHelper {
        id: table
        anchors.fill: parent
        errorPanel: notice; errorText: notice.words; errorPanelTournamentIcon: points
        rejoinPanel: leftGame; syncingWaitBackground: catchingUp
        tableBar: Component {
            OnlineTableParts {
                ping: table.ping; pingTone: table.pingTone
                onTalkAsked: talk.OpenEmojiPanel()
                onPingTapped: table.OnClickPingInOnlineMenu()
                onRoomTapped: table.CopyRoomId()
            }
        }
        duelBoard: Component { DuelBoardView { onChosen: first => table.WantCard(first) } }
        onlinePlayersInfo: everybody; onlinePlayersInfoText: everybody.words
        Toast { id: everybody; height: 228; tone: Theme.turquoiseDeep; icon: "friends"; words.maxLines: 4 }
        Toast {
            id: notice
            tone: Theme.turquoiseDeep; icon: "info"; mark.active: !points.active
            Picture { id: points; active: false; x: notice.mark.x - 8; y: 16; width: 68; height: 68 }
        }
    }
    QuickChat { id: talk; emojiPanel: words }
    LazyScreen { id: words; type: "QuickChatSheet" }
    LazyScreen { id: seatSheet; type: "SeatSheet" }
    LazyScreen { id: catchingUp; leaves: false; type: "SyncingPage" }
    LazyScreen {
        id: leftGame
        Question {
            readonly property bool cutOff: table.unreachable
            canClose: false
            en: cutOff ? "No connection" : "Your table is waiting"
            fa: cutOff ? "ارتباط قطع است" : "میزت منتظر است"
            words.en: cutOff
                ? "The server can't be reached. Your seat is kept for a while: "
                    + "try again now, or come back later."
                : "Your online game is still on. Rejoin it?"
            words.fa: cutOff
                ? "سرور در دسترس نیست. جایت مدتی سر میز می‌ماند: دوباره امتحان کن یا بعداً سر بزن."
                : "بازی آنلاینت هنوز ادامه دارد. برمی‌گردی سر میز؟"
            yes { en: cutOff ? "Try again" : "Continue"; fa: cutOff ? "دوباره" : "ادامه" }
            no { en: cutOff ? "Later" : "Give it up"; fa: cutOff ? "بعداً" : "نه، رها کن" }
            onAnswered: yes => table.RejoinToOldRoom(yes)
        }
    }

    // --- voice chat
    VoiceManager { }
    GameVoice { id: gameVoice }
    VisitorVoiceManager { id: visitorVoice }

    // --- spectators
    OnlineVisitorUIHelper {
        id: spectators
        badge: Component { VisitorBadge { } }
        bar: Component { VisitorBar { } }
        visitorTeamPredictPanel: prediction; donatePanel: donation; visitorEndGamePanel: watchedEnd
    }
    VisitorVoiceProfileOptionHelper { id: talkerMenu; panel: talkerChoices }
    VotingPanelUIHelper { id: voting; panelObj: votingPanel }
    LazyScreen { id: prediction; type: "PredictionPopup" }
    LazyScreen { id: donation; type: "TableDonationPopup" }
    LazyScreen { id: watchedEnd; type: "VisitorEndGame" }
    LazyScreen { id: talkerChoices; type: "VoiceMemberMenu" }
    LazyScreen { id: votingPanel; type: "VotingPanel"; leaves: false }

    // --- the room
    OnlineCoreManager { }
    OnlineEventManager { }
    OnlineActionsManager { }
    OnlineHokmRoomManager { }
    OnlineHokmUISyncingManager { }

    // --- the lobby
    OnlineGameManager { id: online }
    SnapScrollManager { id: carousels }
    OnlineUIManager {
        id: lobby
        onlineGamePanel: lobbyPage; vipLobbyPanel: roomListPage
        createRoomPanel: newRoom; createCustomRoomPanel: ownRoom; previewPanel: roomPreview
        passwordPanel: roomPassword
    }
    CategoryManager { id: categories }
    OnlineWaitUIHelper { id: waiting; waitPanel: waitingRoom }
    OnlineVipUIHelper { id: roomList }
    CustomRoomHelper { id: ownRooms }
    PrivateDuelHelper { id: privateDuels; page: duelPage }

    LazyScreen { id: lobbyPage; type: "LobbyPage"; leaves: false }
    LazyScreen { id: roomListPage; type: "RoomListPage"; leaves: false }
    LazyScreen { id: waitingRoom; type: "WaitingRoom"; leaves: false }
    LazyScreen { id: newRoom; type: "NewRoomPopup" }
    LazyScreen { id: ownRoom; type: "OwnRoomPopup" }
    LazyScreen { id: roomPreview; type: "RoomPreview" }
    LazyScreen { id: roomPassword; type: "RoomPassword" }
    LazyScreen { id: duelPage; type: "PrivateDuels" }
}
