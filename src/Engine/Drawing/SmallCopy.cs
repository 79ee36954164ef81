using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Halves pictures, so that they stay smooth when they are shown small.</summary>
internal static class SmallCopy
{
    /// <summary>How often that is done. Beyond it the sprites of an atlas would run into each other.</summary>
    public const int Most = 3;

    private const uint HighBits = 0xFEFEFEFE;

    /// <summary>In its own place. Each pixel is the mean of four.</summary>
    /// <returns>The new size: half of the old one, but 1 at least.</returns>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static (int Width, int Height) Halve(Span<PackedColour> pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var all = MemoryMarshal.Cast<PackedColour, uint>(pixels);
        var step = width > 1 ? 1 : 0;
        for (var y = 0; y < halfHeight; y++)
        {
            var low = all.Slice(y * 2 * width, width);
            var high = all.Slice(Math.Min(y * 2 + 1, height - 1) * width, width);
            var row = all.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
                row[x] = MeanDown(MeanUp(low[x * 2], low[x * 2 + step]), MeanUp(high[x * 2], high[x * 2 + step]));
        }
        return (halfWidth, halfHeight);
    }

    /// <summary>Of all four bytes at once, rounded up.</summary>
    private static uint MeanUp(uint a, uint b) => (a | b) - (((a ^ b) & HighBits) >> 1);

    private static uint MeanDown(uint a, uint b) => (a & b) + (((a ^ b) & HighBits) >> 1);
}
