namespace Marrowick.Engine;

/// <summary>Smooth noise: neighbouring points have similar values, and equal points equal ones.</summary>
public static class GradientNoise
{
    /// <summary>Returns 0 to 1, and 0.5 at all integer points.</summary>
    public static float At(float x, float y)
    {
        var (cellX, cellY) = (MathF.Floor(x), MathF.Floor(y));
        var (column, row) = ((int)cellX, (int)cellY);
        var (right, up) = (x - cellX, y - cellY);
        var low = float.Lerp(Slope(column, row, right, up), Slope(column + 1, row, right - 1, up), Ease(right));
        var high = float.Lerp(
            Slope(column, row + 1, right, up - 1), Slope(column + 1, row + 1, right - 1, up - 1), Ease(right));
        // Gradients of length 1 yield values up to the square root of 0.5.
        return Math.Clamp(0.5f + float.Lerp(low, high, Ease(up)) / MathF.Sqrt(2), 0, 1);
    }

    /// <summary>Value of the gradient of a grid point at some distance from it.</summary>
    private static float Slope(int column, int row, float right, float up)
    {
        var hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        var (sin, cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return right * cos + up * sin;
    }

    private static float Ease(float share) => share * share * share * (share * (share * 6 - 15) + 10);
}
