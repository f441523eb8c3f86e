/*
 * Out-of-line parts of entities and their handles: whichever goes last, the entity or the last
 * reference or hold, deletes the handle.
 */
#include "engine/core/Entity.h"

#include "engine/core/Type.h"

namespace engine {

NoneError::NoneError(const char* typeName)
    : std::logic_error(fmt::format("used a reference to no {}", typeName)) {}

void throwNone(const std::type_info& type) {
    throw NoneError(readableName(type).c_str());
}

void freeUnused(Handle* handle) {
    if (!handle->entity) delete handle;
}

Entity::~Entity() {
    handle_->entity = nullptr;
    handle_->alive = false;
    if (handle_->refs == 0) freeUnused(handle_);
}

}  // namespace engine
