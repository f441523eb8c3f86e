#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// Reads all content as the game would, and tells what the log says about it: file, line and cause.
class Checker {
public:
    // One line for each fault.
    static std::vector<std::string> run();
    static std::vector<std::string> runScene(const std::string& file);     // only that one
    static std::vector<std::string> runTemplate(const std::string& file);  // likewise

    // Teaches it files whose root element has this name; `read` gets the file's name. Write it beside the
    // class that reads them: static Checker::Kind sprites("sprites", [](const std::string& file) { … });
    struct Kind {
        Kind(std::string_view rootElement, void (*read)(const std::string& file));
    };

    // A rule that all of one class follow in scenes, for what no single value shows. It gets each as it was
    // built, not awake, and writes what is wrong to the log. Write it beside the class:
    //     static Checker::Rule<Gate> closed([](const std::string& file, const Gate& gate) { … });
    template <class T>
    struct Rule {
        explicit Rule(void (*check)(const std::string& file, const T& one)) { addToScenes(ofEach(check)); }
    };
    // The same for templates.
    template <class T>
    struct TemplateRule {
        explicit TemplateRule(void (*check)(const std::string& file, const T& one)) {
            addToTemplates(ofEach(check));
        }
    };
    // "Prefab/Enemies/Dog.xml:14": where a part of a template stands, perhaps in one that it builds on.
    static std::string placeOf(const std::string& file, const Object& part);

    // A list that content fills and code reads by a fixed number. Write it beside the class:
    //     static Checker::AtLeast days(7, &PanelWeek::rewards, "rewards");
    struct AtLeast {
        template <class T, class Value>
        AtLeast(size_t count, std::vector<Value> T::*list, const char* name) {
            addToTemplates([=](const std::string& file, Object& root) {
                for (const Ref<T>& one : root.allBelow<T>(true))
                    complainIf((*one.*list).size() < count, file, *one, name, count);
            });
        }

    private:
        static void complainIf(bool isShort, const std::string& file, const Component& component,
                               const char* name, size_t count);
    };

private:
    using Check = std::function<void(const std::string& file, Object& root)>;
    template <class T>
    static Check ofEach(void (*check)(const std::string& file, const T& one)) {
        return [=](const std::string& file, Object& root) {
            for (const Ref<T>& one : root.allBelow<T>(true))
                check(file, *one);
        };
    }
    static void addToScenes(Check check);
    static void addToTemplates(Check check);
};

}  // namespace engine
