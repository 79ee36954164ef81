/*
 * Names the kinds of JSON token; only OBJECT and ARRAY tokens can have children.
 */
namespace Marrowick.Game;

public static partial class JSONTokenizer
{
    public enum TokenType
    {
        OBJECT = 0,
        ARRAY = 1,
        STRING = 2,
        NUMBER = 3,
        TRUE = 4,
        FALSE = 5,
        NULL = 6,
    }
}
