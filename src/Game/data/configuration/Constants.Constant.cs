/*
 * Pairs a number with an optional text in an immutable value. As a record struct, two constants
 * are equal when both parts are equal.
 */
namespace Marrowick.Game;

public sealed partial class Constants
{
    /// <summary>Configuration value: a number, a text, or both.</summary>
    public readonly record struct Constant(double doubleValue, string? stringValue)
    {
        public override string ToString()
        {
            var isText = !string.IsNullOrEmpty(stringValue);
            if (isText == (doubleValue == 0))
                return $"C({doubleValue},{stringValue})";
            return isText ? stringValue! : doubleValue.ToString();
        }
    }
}
