/*
 * Lists the kinds of JSON token that a JsonToken can have as its Type.
 */
namespace Marrowick.Game;

public enum TokenType
{
    String = 0,
    Number = 1,
    Bool = 2,
    Null = 3,
    Comma = 4,
    OpeningCurlyBracket = 5,
    ClosingCurlyBracket = 6,
    OpeningSquareBracket = 7,
    ClosingSquareBracket = 8,
    Colon = 9,
    Unknown = 10,
    Eof = 11,
}
