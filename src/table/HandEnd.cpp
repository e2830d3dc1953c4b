#include "HandEnd.h"

#include "HokmGameManger.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "WinCard.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"

using namespace Qt::StringLiterals;

namespace {

Words WordsFor(bool ours, Kot kot)
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    if (view->watched) {
        const QString team = ours ? u"A"_s : u"B"_s;
        return kot == Kot::None
                   ? Words{ u"Team %1 won the hand"_s.arg(team), u"این دور را تیم %1 برد"_s.arg(team) }
                   : Words{ u"Kot for team %1!"_s.arg(team), u"کُت به نفع تیم %1!"_s.arg(team) };
    }
    if (kot == Kot::None)
        return ours ? Words{ u"You won the hand!"_s, u"این دور را بردی!"_s }
                    : Words{ u"They won the hand"_s, u"این دور را حریف برد"_s };
    if (!ours)
        return { u"They made a kot"_s, view->duel ? u"کُت شدی"_s : u"کُت شدیم"_s };
    return kot == Kot::HakemKot ? Words{ u"Hakem kot!"_s, u"حاکم‌کُت!"_s }
                                : Words{ u"Kot!"_s, u"کُت!"_s };
}

}

void HandEnd::Show(const HandScore &score)
{
    const auto game = HokmGameManger::Instance;
    ours = score.team == u"A"_s;
    words->SetWords(WordsFor(ours, score.kot));
    tricks.Do(
        [&](Label &label) { label.SetText(u"%1 : %2"_s.arg(game->roundScoreA).arg(game->roundScoreB)); });
    pointsText->SetText(u"+%1"_s.arg(score.points));
    ShowWinners(score.team);
    points->Rest();
    points->SetActive(true);
    SetActive(true);
    PlayFromStart(u"in"_s);
}

void HandEnd::ShowWinners(const QString &team)
{
    const auto game = HokmGameManger::Instance;
    auto portrait = winners.begin();
    for (const auto &player : game->hokmUIHelper->players) {
        const HokmSeat &seat = game->seats.at(player->index);
        if (seat.active && seat.teamName == team && portrait != winners.end())
            (*portrait++)->SetSprite(player->basePlayer->avatarImage->GetSprite());
    }
    for (; portrait != winners.end(); ++portrait)
        (*portrait)->SetSprite({});
}

void HandEnd::SendPoints(QVector2D scenePlace)
{
    points->GlideTo(scenePlace - points->ParentObject()->ScenePosition(), 0, 0.6f);
}

void HandEnd::Close()
{
    points->SetActive(false);
    PlayFromStart(u"out"_s);
}

#include "moc_HandEnd.cpp"
