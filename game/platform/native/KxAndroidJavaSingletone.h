#pragma once

#include "NativeLibrary.h"
#include "Object.h"

// Calls the class of the phone's library that has the name of a bridge:
//
//     KxAndroidJavaSingletone<KxActivity>::CallStatic<bool>("KxActivityIsNeedToUpdate")
//
// The arguments follow in the order of the Java method's parameters, with their very types.
template <class T>
class KxAndroidJavaSingletone {
public:
    // Without a fitting answer it is the default of the result's type.
    template <class Result = void, class... Args>
    static Result CallStatic(const std::string& methodName, const Args&... args) {
        const NativeValue answer =
            NativeLibrary::call("com.kxcore." + ReadableTypeName(typeid(T)), methodName, {NativeValue(args)...});
        if constexpr (!std::is_void_v<Result>) {
            const Result* const known = std::get_if<Result>(&answer);
            return known ? *known : Result();
        }
    }
};
