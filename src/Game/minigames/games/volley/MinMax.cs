using System.Globalization;
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Two numbers, sent by the server as "15,45".</summary>
public readonly record struct MinMax(float min, float max)
{
    /// <summary>Returns zeros when the text does not contain two numbers.</summary>
    public static MinMax Deserialize(string text)
    {
        var numbers = (text ?? "").Split(',');
        return numbers.Length > 1 && TryRead(numbers[0], out var min) && TryRead(numbers[1], out var max)
            ? new(min, max)
            : default;
    }

    public static Vector2 GetVector2(string text)
    {
        var (x, y) = Deserialize(text);
        return new(x, y);
    }

    private static bool TryRead(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
