#include "engine/content/Checker.h"

#include "engine/content/Resources.h"
#include "engine/content/Template.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

using Reader = void (*)(const std::string& file);
std::map<std::string, Reader, std::less<>>& readers() {
    static std::map<std::string, Reader, std::less<>> readers;
    return readers;
}

void readTemplate(const std::string& file) {
    Template(file).prepare();
}
Checker::Kind objects("object", readTemplate), scenes("scene", readTemplate);

}  // namespace

Checker::Kind::Kind(std::string_view rootElement, Reader read) {
    readers()[std::string(rootElement)] = read;
}

std::vector<std::string> Checker::run() {
    std::vector<std::string> faults;
    Action<Log::Level, const std::string&> listener([&](Log::Level level, const std::string& line) {
        // A fault in a template shows in all that build on it.
        if (level != Log::Level::Info && std::find(faults.begin(), faults.end(), line) == faults.end())
            faults.push_back(line);
    });
    Log::written().add(listener);
    for (const std::string& file : Resources::list()) {
        if (std::filesystem::path(file).has_extension()) continue;  // no XML
        auto reader = readers().find(XmlFile(file).root().name());
        if (reader != readers().end()) reader->second(file);
    }
    Log::written().remove(listener);
    return faults;
}

}  // namespace engine
