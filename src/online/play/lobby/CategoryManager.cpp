#include "CategoryManager.h"

#include "CategoryItem.h"
#include "offline/cities/SnapScrollHelper.h"
#include "platform/Unbuilt.h"

void CategoryManager::InitCategories(const std::vector<CategoryModel> &categoryModels)
{
    UNBUILT("CategoryManager::InitCategories");
}

void CategoryManager::InitOfflineCategories(std::vector<CategoryModel> categoryModels)
{
    UNBUILT("CategoryManager::InitOfflineCategories");
}

void CategoryManager::ShowCategory(bool canShow)
{
    UNBUILT("CategoryManager::ShowCategory");
}

void CategoryManager::CheckCategoryItems()
{
    UNBUILT("CategoryManager::CheckCategoryItems");
}

void CategoryManager::SetPlayersCountInCategory(int rooms, int players, MapType mapType)
{
    UNBUILT("CategoryManager::SetPlayersCountInCategory");
}

void CategoryManager::RejoinToCategory(MapType mapType, bool isRejoin, bool isVisitor, Action isDone)
{
    UNBUILT("CategoryManager::RejoinToCategory");
}

void CategoryManager::OnClickCategory(int categoryIndex, MapType mapType, bool isRejoin)
{
    UNBUILT("CategoryManager::OnClickCategory");
}

void CategoryManager::GotoMap(MapType mapType, int mapIndex, Action onDone)
{
    UNBUILT("CategoryManager::GotoMap");
}

void CategoryManager::PlayCategoryAnimation(bool canPlay)
{
    UNBUILT("CategoryManager::PlayCategoryAnimation");
}

void CategoryManager::OnClickBack()
{
    UNBUILT("CategoryManager::OnClickBack");
}

void CategoryManager::StartCategoryTutorial()
{
    UNBUILT("CategoryManager::StartCategoryTutorial");
}

void CategoryManager::Created()
{
    UNBUILT("CategoryManager::Created");
}

#include "moc_CategoryManager.cpp"
