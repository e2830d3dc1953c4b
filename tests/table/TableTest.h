#pragma once

#include "WindowTest.h"

#include "hokm/ai/HokmAi.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "platform/ui/Button.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

#include <QCoreApplication>
#include <QMouseEvent>

// Plays by what a player sees and touches. The fixture needs a window.
template <class Fixture>
class AtTable : public Fixture {
protected:
    // Sends events directly, because real time would pass in Qt's event loop.
    void Touch(const QQuickItem &item, QPointF place)
    {
        const QPointF point = item.mapToScene(place);
        for (const auto type : { QEvent::MouseButtonPress, QEvent::MouseButtonRelease }) {
            const bool press = type == QEvent::MouseButtonPress;
            QMouseEvent event(type, point, this->window.mapToGlobal(point), Qt::LeftButton,
                              press ? Qt::LeftButton : Qt::NoButton, Qt::NoModifier);
            QCoreApplication::sendEvent(&this->window, &event);
        }
    }

    // Finds a button by its English text.
    Ref<Button> Find(const QString &caption)
    {
        for (const auto &button : Scenes::Stage().FindAll<Button>()) {
            if (button->ActiveInScene() && button->property("en").toString() == caption)
                return button;
        }
        return nullptr;
    }

    bool Press(const QString &caption)
    {
        this->Pass(0.4); // new items ignore presses at first
        const Ref<Button> button = Find(caption);
        if (button)
            Touch(*button, QPointF(button->width() / 2, button->height() / 2));
        this->Step();
        return bool(button);
    }

    // Touches the part of a card that the next one doesn't cover.
    void Touch(const Ref<CardHelper> &card) { Touch(*card, QPointF(18, 40)); }

    // Does what the table asks of the player, if anything.
    void Act()
    {
        const auto game = HokmGameManger::Instance;
        if (!UIManager::instance->table->ActiveSelf())
            return;
        if (game->hokmUIHelper->hokmChoicePanel->ActiveInScene()) {
            const QString suit = NameOf(HokmAi::ChooseHokm(game->seats[0].cards));
            for (const auto &card : game->hokmUIHelper->hokmChoiceCards) {
                if (card->choice.value() == suit)
                    Touch(*card, QPointF(card->width() / 2, card->height() / 2));
            }
        } else if (game->gameOn && game->seats[0].isMyTurn) {
            const Ref<CardHelper> card = game->Card(HokmAi(*game).ChooseCard().index);
            if (!card->IsMoving())
                Touch(card);
        }
    }

    // Takes a seat in the first city.
    void StartGame()
    {
        ASSERT_TRUE(Press(QStringLiteral("Play")));
        SnapScrollManager::Instance->GotoMap(0, 0);
        this->Pass(2);
        ASSERT_TRUE(Press(QStringLiteral("Play for 50")));
        Press(QStringLiteral("I know them"));
        ASSERT_TRUE(PlayUntil([] { return HokmGameManger::Instance->gameOn; }, 60));
    }

    bool ShowsResult()
    {
        const auto ui = UIManager::instance;
        return ui->wonPanel->ActiveSelf() || ui->lostPanel->ActiveSelf();
    }

    // Plays until the condition holds, or until the time has passed.
    bool PlayUntil(const std::function<bool()> &isMet, double seconds = 1800)
    {
        for (int frame = 0; !isMet(); ++frame) {
            if (frame > seconds * GameTime::FramesPerSecond)
                return false;
            if (frame % 6 == 0)
                Act();
            this->Step();
        }
        return true;
    }
};

// The main scene without a server.
class TableTest : public AtTable<WindowTest> {
protected:
    void Open()
    {
        ui = Load<UIManager>(QStringLiteral("MainGame"));
        game = HokmGameManger::Instance;
        Pass(1);
    }

    Ref<UIManager> ui;
    Ref<HokmGameManger> game;
};
