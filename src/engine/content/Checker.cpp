/*
 * Runs content through the engine and returns what the log says meanwhile, each line once. run()
 * picks a reader for a file by the name of its root element; the readers for scenes and templates
 * build the objects, hand them to the registered checks and destroy them again. Readers and checks
 * have to be registered before a run starts, since a run only looks at what the tables hold.
 */
#include "engine/content/Checker.h"

#include "engine/content/Composer.h"
#include "engine/content/Resources.h"
#include "engine/content/Template.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Log.h"
#include "engine/core/World.h"

namespace engine {
namespace {

using Reader = void (*)(const std::string& file);
// Held inside a function, like the checks below: static objects in different source files are made
// in no fixed order, and the table must exist when the first of them registers.
std::map<std::string, Reader, std::less<>>& readers() {
    static std::map<std::string, Reader, std::less<>> readers;
    return readers;
}

using Check = std::function<void(const std::string& file, Object& root)>;
std::vector<Check>& sceneChecks() {
    static std::vector<Check> checks;
    return checks;
}
std::vector<Check>& templateChecks() {
    static std::vector<Check> checks;
    return checks;
}

// All roots are built before the first check runs and none is destroyed until the last is done, so
// each check finds the whole scene standing.
void readScene(const std::string& file) {
    std::vector<Ref<Object>> roots;
    for (const BuiltRoot& root : Template(file).buildAll())
        roots.push_back(root.object);
    for (const Check& check : sceneChecks())
        for (const Ref<Object>& root : roots)
            check(file, *root);
    for (const Ref<Object>& root : roots)
        root->destroy();
    World::bury();
}

void checkTemplate(const std::string& file) {
    Ref<Object> root = Template(file).build();
    if (!root) return;
    for (const Check& check : templateChecks())
        check(file, *root);
    root->destroy();
    World::bury();
}

// An abstract template is only prepared and not built, so the template checks do not see it.
void readTemplate(const std::string& file) {
    if (XmlFile(file).root().attribute("abstract").as_bool())
        Template(file).prepare();
    else
        checkTemplate(file);
}

Checker::Kind objects("object", readTemplate);
Checker::Kind scenes("scene", readScene);

}  // namespace

// A later registration for the same root element replaces the earlier one.
Checker::Kind::Kind(std::string_view rootElement, Reader read) {
    readers()[std::string(rootElement)] = read;
}

void Checker::addToScenes(Check check) {
    sceneChecks().push_back(std::move(check));
}
void Checker::addToTemplates(Check check) {
    templateChecks().push_back(std::move(check));
}

// Composes the template again and follows the names down from the root. For a part Leg under Body,
// way holds Leg, Body and is read from its end. The root's own name is not in it, so for the root
// itself the result is the place of the root element.
std::string Checker::placeOf(const std::string& file, const Object& part) {
    std::vector<std::string_view> way;  // from the part up to the root's child
    for (const Object* one = &part; one->parent(); one = &*one->parent())
        way.push_back(one->name());
    Problems known;  // reading the file has told them
    const Element root = Composer(known).compose(file);
    const Element* found = &root;
    for (; !way.empty(); way.pop_back()) {
        const auto next = std::ranges::find_if(found->children, [&](const Element& child) {
            return child.name == "object" && child.value("name") == way.back();
        });
        // Where the template has no element for the next name, the place of the last one found is
        // the closest answer.
        if (next == found->children.end()) break;
        found = &*next;
    }
    return found->place.text();
}

// The count is how many values are needed, not how many there are.
void Checker::AtLeast::complainIf(bool isShort, const std::string& file, const Component& component,
                                  const char* name, size_t count) {
    if (isShort)
        Log::error("{}.xml: {}: {}.{} needs {} values", file, component.object().path(),
                   component.type().name, name, count);
}

// What the log says meanwhile, but for mere information.
static std::vector<std::string> faultsOf(const std::function<void()>& read) {
    std::vector<std::string> faults;
    Action<Log::Level, const std::string&> listener([&](Log::Level level, const std::string& line) {
        // A fault in a template shows in all that build on it.
        if (level != Log::Level::Info && std::find(faults.begin(), faults.end(), line) == faults.end())
            faults.push_back(line);
    });
    Log::written().add(listener);
    read();
    Log::written().remove(listener);
    return faults;
}

std::vector<std::string> Checker::run() {
    return faultsOf([] {
        // An unknown root element is judged only after all files were seen, as a later file may
        // show that its folder is one with a reader. The folder is the first part of the name:
        // Prefab/Enemies/Dog counts for Prefab, and a name without a slash is its own folder.
        std::set<std::string> foldersRead;
        std::vector<std::pair<std::string, std::string>> unread;  // files and their root elements
        auto folderOf = [](const std::string& file) { return file.substr(0, file.find('/')); };
        for (const std::string& file : Resources::list()) {
            if (std::filesystem::path(file).has_extension()) continue;  // no XML
            std::string root = XmlFile(file).root().name();
            if (auto reader = readers().find(root); reader != readers().end()) {
                reader->second(file);
                foldersRead.insert(folderOf(file));
            } else if (!root.empty()) {
                unread.push_back({file, root});
            }
        }
        // Tables have folders of their own, and whoever reads them checks them.
        for (const auto& [file, root] : unread)
            if (foldersRead.contains(folderOf(file)))
                Log::error("{}.xml: nothing here begins with <{}>", file, root);
    });
}

std::vector<std::string> Checker::runScene(const std::string& file) {
    return faultsOf([&] { readScene(file); });
}

// Does not ask whether the template is abstract, as run() does before it builds one.
std::vector<std::string> Checker::runTemplate(const std::string& file) {
    return faultsOf([&] { checkTemplate(file); });
}

}  // namespace engine
