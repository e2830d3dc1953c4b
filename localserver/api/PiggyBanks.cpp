#include "Sessions.h"

#include "localserver/Events.h"
#include "localserver/Times.h"

using namespace Server;

namespace {

// A new bank comes every two weeks and is open for eleven days.
constexpr qint64 Every = 14 * Day, Stays = 11 * Day;

const Listener<LoggedIn> loggedIn([](LoggedIn &login) {
    const qint64 begin = Now() / Every * Every;
    login.answer["piggy_bank_start_date"] = DateText(begin).toStdString();
    login.answer["piggy_bank_end_date"] = DateText(begin + Stays).toStdString();
});

}
