#pragma once

#include <string_view>
#include <type_traits>

#include "engine/base/ForEach.h"

namespace engine {

/// The base to name in FIELDS for a record without one.
struct NoBase {};

/// Walks the fields that a class lists with FIELDS: visit(name, field) for each.
struct FieldAccess {
    template <class Class>
    static constexpr bool HAS_FIELDS = requires {
        typename Class::FieldsBase;
    };

    template <class Class>
    static constexpr std::string_view NameOf() {
        return Class::FIELDS_CLASS;
    }

    /// The fields of the bases first, then the class's own.
    template <class Class, class Visitor>
    static void VisitAll(Class& object, Visitor&& visit) {
        VisitBases(object, visit);
        VisitOwn(object, visit);
    }

    /// The class's own fields first, then those of its bases.
    template <class Class, class Visitor>
    static void VisitAllOwnFirst(Class& object, Visitor&& visit) {
        VisitOwn(object, visit);
        using Base = typename std::remove_const_t<Class>::FieldsBase;
        if constexpr (HAS_FIELDS<Base>) {
            VisitAllOwnFirst(AsBase<Base>(object), visit);
        }
    }

private:
    template <class Base, class Class>
    static auto& AsBase(Class& object) {
        return static_cast<std::conditional_t<std::is_const_v<Class>, const Base&, Base&>>(object);
    }

    template <class Class, class Visitor>
    static void VisitBases(Class& object, Visitor& visit) {
        using Base = typename std::remove_const_t<Class>::FieldsBase;
        if constexpr (HAS_FIELDS<Base>) {
            VisitAll(AsBase<Base>(object), visit);
        }
    }

    template <class Class, class Visitor>
    static void VisitOwn(Class& object, Visitor& visit) {
        std::remove_const_t<Class>::VisitOwnFields(object, visit);
    }
};

template <class Class>
concept Described = FieldAccess::HAS_FIELDS<Class>;

}  // namespace engine

#define ENGINE_VISIT_FIELD(field) visit(std::string_view(#field), self.field);

/// Lists the fields of a class that content and stored data fill, in the order in which they are written:
/// FIELDS(PopupBase, engine::Component, type, scalableRect). Stands last in the class.
#define FIELDS(Class, Base, ...)                                                               \
    friend struct ::engine::FieldAccess;                                                       \
    using FieldsBase = Base;                                                                   \
    static constexpr std::string_view FIELDS_CLASS = #Class;                                   \
    template <class Self, class Visitor>                                                       \
    static void VisitOwnFields([[maybe_unused]] Self& self, [[maybe_unused]] Visitor& visit) { \
        FOR_EACH(ENGINE_VISIT_FIELD, __VA_ARGS__)                                              \
    }
