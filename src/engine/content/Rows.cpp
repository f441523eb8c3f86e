/*
 * Fills table rows from the children of an XML root, matching attributes to fields by name. The
 * caller's addRow makes each row, so the reading needs no knowledge of the row's type. Faults are
 * logged one attribute at a time, and the rest of the row is still read.
 */
#include "engine/content/Rows.h"

#include "engine/core/Log.h"

namespace engine {

void detail::readRowsInto(const XmlFile& xml, std::string_view rowName, const std::vector<Field>& fields,
                          const std::function<void*()>& addRow) {
    // Rows list their attributes in the same order as a rule: the field that came at the same place in the
    // row before is tried first.
    std::vector<const Field*> usual;
    for (pugi::xml_node element : xml.root().children()) {
        // Comments and the like are passed over without a warning.
        if (element.type() != pugi::node_element) continue;
        if (!rowName.empty() && element.name() != rowName) {
            Log::warning("{}: {} is left out, since rows are called {}", xml.place(element), element.name(),
                         rowName);
            continue;
        }
        // Used only until the next call: readRows() appends to a vector, which may move earlier
        // rows.
        void* row = addRow();
        size_t place = 0;
        for (pugi::xml_attribute attribute : element.attributes()) {
            std::string_view name = attribute.name();
            if (place == usual.size()) usual.push_back(nullptr);
            // A slot is just a guess. If row one has "id, name" and row two starts with "name",
            // slot 0 misses, the fields are searched, and the slot is set to "name" for the row
            // after.
            const Field*& field = usual[place++];
            if (!field || field->name != name) {
                auto found = std::find_if(fields.begin(), fields.end(),
                                          [name](const Field& field) { return field.name == name; });
                // An unknown attribute leaves null here, so it is searched for again in the next
                // row.
                field = found == fields.end() ? nullptr : &*found;
            }
            if (!field) continue;
            try {
                if (!field->type->read) throw FieldError("can't stand in an attribute");
                field->type->read(field->in(row), attribute.value());
            } catch (const FieldError& error) {
                Log::error("{}: {}: {}", xml.place(element), name, error.what());
            }
        }
    }
}

}  // namespace engine
