import QtQuick
import Tavirel

// Shows the player's coins and tickets.
Purse {
    id: purse

    property alias coinFull: coinPill.full
    property alias ticketFull: ticketPill.full
    property font font: Theme.label

    width: ticketPill.x + ticketPill.width; height: 58
    coin: coinPill.label
    ticket: ticketPill.label

    Pill { id: coinPill; text: purse.coins; icon: "coin"; font: purse.font }
    Pill { id: ticketPill; x: coinPill.width + 12; text: purse.tickets; icon: "ticket"; font: purse.font }
}
