#include "FetchedList.h"

void FetchedList::ShowRows(int number, std::function<void(SceneObject &row, int index)> newFill,
                           VirtualList::Place place)
{
    count = number;
    fill = std::move(newFill);
    phase = count > 0 ? Filled : Empty;
    list->SetSource(this, place);
}

void FetchedList::Clear()
{
    ShowRows(0, nullptr, VirtualList::Begin);
    phase = Fetching;
}

void FetchedList::ShowFailure()
{
    if (count == 0)
        phase = Failed;
}

void FetchedList::Retry()
{
    phase = Fetching;
    emit retryAsked();
}

Ref<SceneObject> FetchedList::Cell(VirtualList &cells, int index)
{
    const auto cell = cells.Reuse<SceneObject>(row);
    fill(*cell, index);
    return cell;
}

#include "moc_FetchedList.cpp"
