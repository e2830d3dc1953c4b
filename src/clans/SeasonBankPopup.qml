import QtQuick
import Tavirel

// One member's share of the clan's prize.
PopupFrame {
    id: popup
    en: "A member's share"; fa: "سهم یک عضو"
    panelHeight: 850
    Component.onCompleted: bank.seasonBankBasePlayer = member
    onCloseAsked: bank.CloseReward()

    component Amount: SceneObject {
        id: amount
        property string icon
        property int value
        property int rest
        signal more()
        signal less()
        width: 540; height: 104
        ActionButton {
            x: Theme.from(0, width, 540); width: 96; height: 96
            face: Theme.turquoise; ink: Theme.ivory; repeats: true
            icon: "minus"; usable: amount.value > 0
            onClicked: amount.less()
        }
        ActionButton {
            x: Theme.from(444, width, 540); width: 96; height: 96
            face: Theme.turquoise; ink: Theme.ivory; repeats: true
            icon: "plus"; usable: amount.rest > 0
            onClicked: amount.more()
        }
        Plate {
            x: 108; y: 4; width: 324; height: 84
            radius: 26; color: "white"; edge: Theme.sandDeep; edgeWidth: 2
        }
        Stat {
            x: (540 - width) / 2; y: 16
            icon: amount.icon; font: Theme.title; label.text: Theme.grouped(amount.value)
        }
    }

    ClanMemberObj {
        id: member
        basePlayer: look
        PlayerView { id: look; frame: portrait; name: title; badge: portrait.badge }
    }
    AvatarFrame { id: portrait; x: 245; y: 26; width: 130; height: 130; plate: false }
    Caption {
        id: title
        x: 40; y: 164; width: 540; height: 48
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.heading
    }
    Amount {
        x: 40; y: 226
        icon: "coin"; value: bank.rewardCoin; rest: bank.remainCoinReward
        onMore: bank.IncreaseCoinReward()
        onLess: bank.DecreaseCoinReward()
    }
    Amount {
        x: 40; y: 340
        icon: "ticket"; value: bank.rewardTicket; rest: bank.remainTicketReward
        onMore: bank.IncreaseTicketReward()
        onLess: bank.DecreaseTicketReward()
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter; y: 462
        across: true; spacing: 12; mirrored: Language.farsi
        Repeater {
            model: [100, 1000, 10000]
            Tab {
                required property int modelData
                width: 160
                chosen: bank.rewardBase === modelData
                en: "±" + Theme.grouped(modelData); fa: en
                onClicked: bank.SetRewardX(modelData)
            }
        }
    }
    ActionButton {
        x: 130; y: 586; width: 360; height: 108
        en: "Save"; fa: "ثبت"
        onClicked: bank.SetReward()
    }
}
