#include "ContentModeHelper.h"

#include "CinemaMapCellView.h"
#include "ContentHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

// Pictures and links are only shown in the carousel.
void ContentModeHelper::InitContent(const VexaCinemaContentScroller &scroller)
{
    using enum VexaCinemaContentType;
    id = scroller.TitleEn;
    titleEn = scroller.TitleEn;
    titleFa = scroller.TitleFa;
    contents.clear();
    std::ranges::copy_if(scroller.Contents, std::back_inserter(contents), [](const VexaCinemaContent &each) {
        return each.ContentType == Video || each.ContentType == News;
    });
    LoadData();
}

void ContentModeHelper::InitLiveGameMap(MapType kind, const std::vector<VexaCinemaGameModeData> &entries)
{
    categoryType = kind;
    SetNames(kind);
    maps = entries;
    LoadData();
}

void ContentModeHelper::SetNames(MapType kind)
{
    if (kind == MapType::Zize) {
        titleEn = u"Live games in Tavirel"_s;
        titleFa = u"بازی‌های زنده در تاویرل"_s;
    } else if (kind == MapType::Duel) {
        titleEn = u"Live duels"_s;
        titleFa = u"دوئل‌های زنده"_s;
    }
}

void ContentModeHelper::LoadData()
{
    noContent = CellCount(*list) == 0;
    if (std::exchange(isFilled, true))
        return list->Reload(VirtualList::Kept);
    list->SetSource(this);
}

void ContentModeHelper::GoToStart()
{
    list->Reload(VirtualList::Begin);
}

int ContentModeHelper::CellCount(const VirtualList &)
{
    return int(IsLiveCategory() ? maps.size() : contents.size());
}

float ContentModeHelper::CellSize(const VirtualList &, int index)
{
    if (IsLiveCategory())
        return mapWidth;
    return contents.at(size_t(index)).ContentType == VexaCinemaContentType::News ? newsWidth : videoWidth;
}

Ref<SceneObject> ContentModeHelper::Cell(VirtualList &view, int index)
{
    if (IsLiveCategory()) {
        const auto cell = view.Reuse<CinemaMapCellView>(mapCell);
        cell->SetData(maps.at(size_t(index)));
        return cell;
    }
    const VexaCinemaContent &content = contents.at(size_t(index));
    const bool isNews = content.ContentType == VexaCinemaContentType::News;
    const auto cell = view.Reuse<ContentHelper>(isNews ? newsCell : videoCell);
    cell->Init(content);
    return cell;
}

bool ContentModeHelper::OpenContent(int contentId)
{
    const auto found = std::ranges::find(contents, contentId, &VexaCinemaContent::Id);
    if (found == contents.end())
        return false;
    const int index = int(found - contents.begin());
    list->JumpTo(index, VirtualList::Middle, 0, 0.2f, [this, index] {
        if (const auto cell = list->LiveCell(index))
            dynamic_cast<ContentHelper &>(*cell).OnClick();
    });
    return true;
}

#include "moc_ContentModeHelper.cpp"
