/*
 * Builds the record of a spend, with the open page where none is given, and checks that a record
 * names a type and an item.
 */
#include "sdk/LogData.h"

#include "sdk/LLog.h"
#include "sdk/LLogPage.h"

LogData LogData::Get(int type, int forItemId, int count, int pageName) {
    return {pageName < 1 ? LLogPageManager::TopPageId() : pageName, type, forItemId, count};
}

bool LogData::IsNullOrEmpty(const LogData* record) {
    if (!record) {
        LLog::d("日志数据为空");
        return true;
    }
    if (record->type <= 0) LLog::d("没有设置类型");
    if (record->forItemId <= 0) LLog::d("没有设置消费/计费是为了什么物品");
    return record->type <= 0 || record->forItemId <= 0;
}
