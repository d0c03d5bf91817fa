#pragma once

// FOR_EACH(MACRO, a, b, c) writes MACRO(a) MACRO(b) MACRO(c), for up to 340 arguments. The preprocessor does
// not call a macro inside itself; each ENGINE_EXPAND gives it further passes over the text instead.

#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))))
#define ENGINE_EXPAND4(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__

#define FOR_EACH(macro, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_FOR_EACH(macro, __VA_ARGS__)))
#define ENGINE_FOR_EACH(macro, first, ...) \
    macro(first) __VA_OPT__(ENGINE_FOR_EACH_AGAIN ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_FOR_EACH_AGAIN() ENGINE_FOR_EACH
