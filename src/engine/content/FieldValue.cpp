/*
 * Turns what content gives for a field into a value that can be put into any number of instances.
 * An Outline, once index() has run, finds names as numbers, so references can be settled before
 * objects exist. A Reader walks the field's type: plain data goes straight into the constant,
 * while references and operation calls become links that remember the way to their place. put()
 * then copies the constant into a component and follows the links, trading numbers for built
 * objects. fill() uses the same Reader on a record outside any tree.
 */
#include "engine/content/FieldValue.h"

#include "engine/core/Type.h"

namespace engine {

// --- looking up names

void Outline::index() {
    // A parent must come before its children, as its depth is read here. The keys of byName_ are
    // views into the nodes' names, so neither nodes nor names may change or move afterwards.
    for (size_t i = 0; i < nodes.size(); ++i) {
        byName_[nodes[i].name].push_back(int(i));
        nodes[i].end = int(i) + 1;
        nodes[i].depth = nodes[i].parent < 0 ? 0 : nodes[size_t(nodes[i].parent)].depth + 1;
    }
    // Runs backwards so that a node's end is final before its parent takes it over. For a chain of
    // nodes 0, 1, 2 the ends start as 1, 2, 3 and all become 3.
    for (size_t i = nodes.size(); i-- > 0;)
        if (nodes[i].parent >= 0) {
            int& end = nodes[size_t(nodes[i].parent)].end;
            end = std::max(end, nodes[i].end);
        }
}

// Matches from the last piece of the path upward: "A/B" fits a node B whose direct parent is A,
// wherever A itself stands.
bool Outline::answers(int node, std::string_view path) const {
    size_t slash = path.rfind('/');
    if (slash == path.npos) return nodes[size_t(node)].name == path;
    int parent = nodes[size_t(node)].parent;
    return nodes[size_t(node)].name == path.substr(slash + 1) && parent >= 0 &&
           answers(parent, path.substr(0, slash));
}

// The kind of number depends on `accepts`: the node's own without it, a component's with it. The
// components are asked through their samples, since none is built yet.
int Outline::on(int node, bool (*accepts)(const Component&)) const {
    if (!accepts) return node;
    for (int component : nodes[size_t(node)].components)
        if (accepts(*components[size_t(component)]->sample())) return component;
    return -1;
}

int Outline::find(int from, std::string_view path, bool (*accepts)(const Component&), bool belowOnly) const {
    // Without a slash, npos + 1 wraps to 0 and the whole path is the name.
    auto named = byName_.find(path.substr(path.rfind('/') + 1));
    if (named == byName_.end()) return -1;
    // Widens the search one ancestor at a time. After the topmost node `top` becomes -1, which
    // takes in the whole outline and ends the loop.
    for (int top = from;; top = nodes[size_t(top)].parent) {
        // The nodes below `top` are the numbers from top + 1 up to its end, so a subtree is a
        // plain range; `belowOnly` adds the 1 that leaves out `top` itself.
        int first = top < 0 ? 0 : top + belowOnly, end = top < 0 ? int(nodes.size()) : nodes[size_t(top)].end;
        int result = -1, depth = std::numeric_limits<int>::max();
        // index() appends numbers in rising order, which this binary search relies on.
        auto one = std::lower_bound(named->second.begin(), named->second.end(), first);
        for (; one != named->second.end() && *one < end; ++one) {
            // The shallowest match wins, and among equals the first in order, because an equal
            // depth is passed over too.
            if (nodes[size_t(*one)].depth >= depth || !answers(*one, path)) continue;
            int found = on(*one, accepts);
            // A node of the right name without a fitting component doesn't end the search; a
            // deeper one may still have it.
            if (found < 0) continue;
            result = found;
            depth = nodes[size_t(*one)].depth;
        }
        if (result >= 0 || top < 0 || belowOnly) return result;
    }
}

// --- reading

struct FieldValue::Reader {
    FieldValue& result;
    const Outline& outline;
    int node;  // that the component is on; -1: the value stands by itself
    std::vector<Step> way = {};
    Problems* problems = nullptr;  // for elements, whose parts have places of their own

    void addLink(const FieldType& type, int target, std::shared_ptr<const OperationCall> call = nullptr) {
        result.links_.push_back({way, &type, target, std::move(call)});
    }

    void reference(const FieldType& type, std::string_view path) {
        // Either spelling adds no link, so put() has nothing to set for it.
        if (path.empty() || path == "none") return;
        int target = path == "." ? outline.on(node, type.accepts) : outline.find(node, path, type.accepts);
        if (target >= 0)
            addLink(type, target);
        else if (!outline.isAbstract)
            throw FieldError(fmt::format("there is no {} \"{}\"", type.name, path));
    }

    // Names the operation's faults now, though it is looked up again when it is called.
    void checkCall(const OperationCall& call, const std::vector<const FieldType*>& data) const {
        // The first fit is kept and the later searches then do nothing: the node and those above
        // it, the rest of the outline, and last every known class, since a call may also reach
        // objects outside this template.
        const Type* found = nullptr;
        auto look = [&](int at) {
            for (int component : outline.nodes[size_t(at)].components)
                if (const Type* type = outline.components[size_t(component)]; !found && call.fits(*type))
                    found = type;
        };
        for (int at = node; at >= 0; at = outline.nodes[size_t(at)].parent)
            look(at);
        for (size_t at = 0; at < outline.nodes.size() && !found; ++at)
            look(int(at));
        for (size_t i = 0; i < Type::all().size() && !found; ++i)
            if (call.fits(*Type::all()[i])) found = Type::all()[i];
        if (!found) throw FieldError(fmt::format("there is no operation \"{}\"", call.operation()));
        call.check(*found->operation(call.operation()), data);
    }

    void text(const FieldType& type, void* member, std::string_view text) {
        // Must come before any lookup: a value without a node has nothing that "." or a search
        // could start from.
        if (node < 0 && type.needsObjects())
            throw FieldError(fmt::format("a {} can't stand here", type.name));
        if (type.pointToObject || type.pointToComponent) {
            reference(type, trimmed(text));
        } else if (type.follow) {
            // Each piece becomes a link of its own, so "A;B" makes two calls on the same event.
            // Their target is -1 because the object is looked for when the call runs.
            for (std::string_view one : split(text, ';')) {
                auto call = std::make_shared<const OperationCall>(one);
                checkCall(*call, type.data);
                addLink(type, -1, std::move(call));
            }
        } else if (!type.needsObjects()) {
            if (!type.read) throw FieldError(fmt::format("a {} can't be written in content", type.name));
            type.read(member, text);
        } else if (type.element) {
            auto pieces = split(text, type.element().separator());
            // The index noted in the way must be the place that append() makes, which holds
            // because the list starts out empty.
            for (size_t i = 0; i < pieces.size(); ++i)
                inside(&type, ptrdiff_t(i),
                       [&] { this->text(type.element(), type.append(member), pieces[i]); });
        } else {
            auto pieces = split(text, ',');
            if (pieces.size() > type.fields().size())
                throw FieldError(fmt::format("\"{}\" has more than {} values", text, type.fields().size()));
            // Values go to the fields in their declared order. With fewer values than fields, the
            // remaining fields keep what the record already had.
            for (size_t i = 0; i < pieces.size(); ++i) {
                const Field& field = type.fields()[i];
                inside(&type, field.offset,
                       [&] { this->text(*field.type, field.in(type.record(member)), pieces[i]); });
            }
        }
    }

    void elements(const FieldType& type, void* member, const std::vector<const Element*>& elements) {
        // In a list each element makes one entry. Otherwise all are read into the same member, so
        // the later ones write over the earlier, and the second one's place is reported.
        if (type.element && type.append) {
            for (size_t i = 0; i < elements.size(); ++i)
                inside(&type, ptrdiff_t(i),
                       [&] { element(type.element(), type.append(member), *elements[i]); });
        } else {
            for (const Element* one : elements)
                element(type, member, *one);
            if (elements.size() > 1)
                problems->add(elements[1]->place, "{} is no list: it stands here twice", elements[1]->name);
        }
    }

    void element(const FieldType& type, void* member, const Element& element) {
        // A record reports faults at its own attributes and children, so only a value read as text
        // is guarded here.
        if (type.fields)
            record(&type, type.fields(), type.record(member), element);
        else
            guarded(element.place, element.name, [&] { text(type, member, element.text); });
    }

    // `type` is the record's own; none for the outermost.
    void record(const FieldType* type, const std::vector<Field>& fields, void* record,
                const Element& element) {
        // `type` is null only when fill() calls, and there text() refuses whatever would need a
        // link. So no link has a step without a type, which put() couldn't follow.
        auto withField = [&](const Place& place, const std::string& name, auto read) {
            auto field =
                std::find_if(fields.begin(), fields.end(), [&](const Field& f) { return f.name == name; });
            if (field == fields.end())
                problems->add(place, "{} has no field {}", element.name, name);
            else
                inside(type, field->offset,
                       [&] { guarded(place, name, [&] { read(*field->type, field->in(record)); }); });
        };
        for (const auto& attribute : element.attributes)
            withField(attribute.place, attribute.name,
                      [&](const FieldType& type, void* member) { text(type, member, attribute.value); });
        eachField(element, [&](const std::string& name, const std::vector<const Element*>& group) {
            withField(group[0]->place, name,
                      [&](const FieldType& type, void* member) { elements(type, member, group); });
        });
    }

    template <class Read>
    void inside(const FieldType* type, ptrdiff_t place, Read read) {
        // An exception skips the pop, and guarded() makes up for it by cutting the way back.
        way.push_back({type, place});
        read();
        way.pop_back();
    }
    template <class Read>
    void guarded(const Place& place, const std::string& name, Read read) {
        // If a fault strikes at depth 3 and this was entered at depth 1, the way is cut back to 1.
        // Otherwise later links would carry steps left over from the failed value.
        size_t depth = way.size();
        try {
            read();
        } catch (const FieldError& error) {
            way.resize(depth);
            problems->add(place, "{}: {}", name, error.what());
        }
    }
};

// The value to fill: a record begins with what the class gives it.
static std::shared_ptr<void> freshValue(const Component& sample, const Field& field) {
    const FieldType& type = *field.type;
    // These consist of links alone, and put() takes the null as having nothing to assign.
    if (type.pointToObject || type.pointToComponent || type.follow) return nullptr;
    std::shared_ptr<void> value = type.make();
    // put() assigns the whole record, so fields that content doesn't mention must already hold the
    // sample's values. Lists are not copied and start empty. The sample is only the source here,
    // despite the cast.
    if (type.fields && !type.element) type.assign(value.get(), field.in(const_cast<Component*>(&sample)));
    return value;
}

FieldValue FieldValue::read(const Component& sample, const Field& field, std::string_view text,
                            const Outline& outline, int component) {
    FieldValue value;
    value.field_ = &field;
    value.constant_ = freshValue(sample, field);
    // No Problems are needed: text() never calls the parts that report to them, and a FieldError
    // goes on to the caller.
    Reader{value, outline, outline.owners[size_t(component)]}.text(*field.type, value.constant_.get(), text);
    return value;
}

FieldValue FieldValue::read(const Component& sample, const Field& field,
                            const std::vector<const Element*>& elements, const Outline& outline,
                            int component, Problems& problems) {
    FieldValue value;
    value.field_ = &field;
    value.constant_ = freshValue(sample, field);
    Reader{value, outline, outline.owners[size_t(component)], {}, &problems}.elements(
        *field.type, value.constant_.get(), elements);
    return value;
}

void FieldValue::fill(const std::vector<Field>& fields, void* record, const Element& element,
                      Problems& problems) {
    // Only needed to satisfy the Reader: with node -1 no link is made, and the data goes directly
    // into `record`.
    FieldValue none;
    Outline nobody;
    Reader{none, nobody, -1, {}, &problems}.record(nullptr, fields, record, element);
}

std::optional<FieldValue> FieldValue::byName(const Field& field, const Outline& outline, int component) {
    FieldValue value;
    value.field_ = &field;
    int node = outline.owners[size_t(component)];
    const FieldType& type = *field.type;
    if (type.pointToObject || type.pointToComponent) {
        int target = outline.find(node, field.name, type.accepts, true);
        if (target < 0) return {};
        // The empty way leads to the field itself.
        value.links_.push_back({{}, &type, target, nullptr});
        return value;
    }
    // From here on the field must be a list, as its element type is used without a test.
    value.constant_ = type.make();
    const FieldType& element = type.element();
    // Counts from 0 and stops at the first gap: with name0, name1 and name3 the list gets two
    // entries.
    for (int i = 0;; ++i) {
        int target = outline.find(node, fmt::format("{}{}", field.name, i), element.accepts, true);
        if (target < 0) break;
        // Makes an empty entry, so that put() finds a place at this index for the link to fill.
        type.append(value.constant_.get());
        value.links_.push_back({{{&type, i}}, &element, target, nullptr});
    }
    return value.links_.empty() ? std::optional<FieldValue>() : value;
}

// --- into an instance

void FieldValue::put(Component& component, const Built& built) const {
    void* member = field_->in(&component);
    // Must come before the links: it replaces the whole member, and they write into the lists and
    // records it brings.
    if (constant_) field_->type->assign(member, constant_.get());
    for (const Link& link : links_) {
        void* target = member;
        // Each step starts from where the last one led. A way of entry 2 in a list, then offset 8
        // in a record, takes the list's third entry and goes 8 bytes into that record.
        for (const Step& step : link.way)
            target = step.type->at ? step.type->at(target, size_t(step.place))
                                   : static_cast<char*>(step.type->record(target)) + step.place;
        // Each instance gets its own copy of the call, because run() remembers the target it
        // found. The Ref is tested at every event, since the object may be gone by then.
        if (link.call)
            link.type->follow(target, [from = Ref<Object>(component.object()), call = *link.call,
                                       type = link.type](void* const* data) mutable {
                if (from) call.run(*from, data, type->data);
            });
        else if (link.type->pointToObject)
            link.type->pointToObject(target, *built.objects[size_t(link.target)]);
        else
            link.type->pointToComponent(target, *built.components[size_t(link.target)]);
    }
}

}  // namespace engine
