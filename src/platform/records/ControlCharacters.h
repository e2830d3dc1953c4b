#pragma once

#include <algorithm>
#include <string>

// Other clients write control characters without escaping them, which the parser rejects: a single one in a
// player's name would make the whole answer unreadable.
inline bool IsControl(char character)
{
    return static_cast<unsigned char>(character) < ' ' && character != '\t' && character != '\n' &&
           character != '\r';
}

inline std::string WithEscapedControls(std::string json)
{
    if (std::none_of(json.begin(), json.end(), IsControl))
        return json;
    static constexpr char Digits[] = "0123456789abcdef";
    std::string escaped;
    for (const char letter : json) {
        if (IsControl(letter))
            escaped += { '\\', 'u', '0', '0', Digits[letter >> 4], Digits[letter & 15] };
        else
            escaped += letter;
    }
    return escaped;
}
