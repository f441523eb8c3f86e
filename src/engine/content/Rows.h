#pragma once
#include <string_view>
#include <vector>

#include "engine/content/XmlFile.h"
#include "engine/core/Fields.h"

namespace engine {

namespace detail {
// Asks `addRow` for a new row for each child of the file's root element, and fills it.
void readRowsInto(const XmlFile& file, std::string_view rowName, const std::vector<Field>& fields,
                  const std::function<void*()>& addRow);
}  // namespace detail

// Reads a table of the content folder: each child of the root element is a row, its attributes are the fields
// that the row's FIELDS line names. Attributes without a field are left out. A value that can't be read is
// named in the log, and the field keeps its default; of a list of records only the bad ones are left empty.
// With a `rowName`, elements of other names are no rows.
template <class Row>
std::vector<Row> readRows(const XmlFile& file, std::string_view rowName = {}) {
    std::vector<Row> rows;
    detail::readRowsInto(file, rowName, fieldsOf<Row>(), [&rows]() -> void* { return &rows.emplace_back(); });
    return rows;
}
template <class Row>
std::vector<Row> readRows(std::string_view file, std::string_view rowName = {}) {
    return readRows<Row>(XmlFile(file), rowName);
}

}  // namespace engine
