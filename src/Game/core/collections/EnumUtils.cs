/*
 * Converts text to enum values, with a logged error and a fallback value instead of an exception.
 */
namespace Marrowick.Game;

public static class EnumUtils
{
    /// <summary>Accepts names and numbers. Logs anything else and returns the error value.</summary>
    public static bool TryParse<T>(string? inputStr, out T output, T errorValue, bool ignoreCase = true)
        where T : struct, Enum
    {
        // A number passes even if no label has it, so true does not prove that the value is
        // defined.
        if (Enum.TryParse(inputStr, ignoreCase, out output))
            return true;
        DebugUtils.LogError(
            $"Can't convert string '{inputStr}' to enum type '{typeof(T).FullName}'! "
            + "Do we need to add an enum label for this?");
        output = errorValue;
        return false;
    }

    public static T Parse<T>(string? inputStr, T errorValue, bool ignoreCase = true) where T : struct, Enum
    {
        // The result can be ignored, because on failure the value already holds the error value.
        TryParse(inputStr, out var value, errorValue, ignoreCase);
        return value;
    }
}
