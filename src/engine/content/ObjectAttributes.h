#pragma once
#include "engine/core/Type.h"

namespace engine {

// Attributes of <object> that belong to a component: writing one of them gives the object that component, if
// it has none, and sets its field of the same name.
class ObjectAttributes {
public:
    struct Owner {
        Owner(const Type& type, std::string_view names);
    };
    // The component that owns the attribute, or none.
    static const Type* owner(std::string_view attribute);
};

}  // namespace engine

// In the component's source file, after COMPONENT: OBJECT_ATTRIBUTES(Area, at, size, anchor, pivot)
#define OBJECT_ATTRIBUTES(Class, ...)                                                       \
    [[maybe_unused]] static const ::engine::ObjectAttributes::Owner Class##AttributesOwner{ \
        ::engine::typeOf<Class>(), #__VA_ARGS__};
