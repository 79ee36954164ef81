namespace Marrowick.Content;

/// <summary>
/// Finds room for rectangles on a sheet of fixed width that grows with them: each goes where it reaches up least, and
/// what lies below it is closed.
/// </summary>
internal sealed class SheetPacker(int width)
{
    /// <summary>Pixels. Places are multiples of it.</summary>
    private const int Step = 4;

    private readonly int[] m_Heights = new int[width / Step];

    /// <summary>What all rectangles take up so far.</summary>
    public int Height => m_Heights.Max();

    /// <returns>The lower left corner.</returns>
    public (int X, int Y) Place(int width, int height)
    {
        var steps = Steps(width);
        if (steps > m_Heights.Length)
            throw new ArgumentOutOfRangeException(nameof(width), $"{width} pixels are wider than the sheet.");
        var left = Enumerable.Range(0, m_Heights.Length - steps + 1).MinBy(HeightAt);
        var bottom = HeightAt(left);
        m_Heights.AsSpan(left, steps).Fill(bottom + Steps(height) * Step);
        return (left * Step, bottom);

        int HeightAt(int first)
        {
            var highest = 0;
            foreach (var taken in m_Heights.AsSpan(first, steps))
                highest = Math.Max(highest, taken);
            return highest;
        }
    }

    private static int Steps(int pixels) => (pixels + Step - 1) / Step;
}
