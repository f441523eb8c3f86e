#include "sdk/LogData.h"

#include "sdk/LLogPage.h"

LogData LogData::Get(int type, int forItemId, int count, int pageName) {
    return {pageName < 1 ? LLogPageManager::TopPageId() : pageName, type, forItemId, count};
}

bool LogData::IsNullOrEmpty(const LogData* record) {
    return !record || record->type <= 0 || record->forItemId <= 0;
}
