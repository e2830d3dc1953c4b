#pragma once

#include <algorithm>
#include <string>

// Peers write control characters in texts as they are, which the parser refuses: one in somebody's name would
// spoil the whole answer.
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
