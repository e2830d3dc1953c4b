#include "localserver/Configuration.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

Response Show(const Request &request)
{
    static const nlohmann::json boxes = Configuration::Table(u"loot_boxes"_s);
    const auto box = boxes.find(request.Text(u"type"_s).toStdString());
    if (box == boxes.end())
        throw Refusal(404, u"no such box"_s);
    return *box;
}

const Operations operations(Caller::Player, { { "get_loot_box_data", Show } });

}
