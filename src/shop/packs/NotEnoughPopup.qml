import QtQuick
import Tavirel

// Offers the shop to a player who can't pay a price.
Question {
    property string what // "coin" or "ticket"

    en: what === "coin" ? "Not enough coins" : "Not enough tickets"
    fa: what === "coin" ? "سکه کافی نیست" : "بلیت کافی نیست"
    words.en: what === "coin" ? "Win some in a smaller city, or visit the shop."
        : "Win some in online games, or visit the shop."
    words.fa: what === "coin" ? "در شهری کوچک‌تر سکه ببر، یا سری به فروشگاه بزن."
        : "بازی آنلاین بلیت می‌آورد، فروشگاه هم همین‌طور."
    yes { en: "To the shop"; fa: "فروشگاه" }
    no { en: "Not now"; fa: "بعداً" }
}
