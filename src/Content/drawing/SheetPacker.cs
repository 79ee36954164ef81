namespace Marrowick.Content;

/// <summary>
/// Packs rectangles onto a sheet of fixed width and growing height. Each is placed as low as possible, even in gaps
/// between others.
/// </summary>
internal sealed class SheetPacker(int width)
{
    /// <summary>Grid size in pixels, to which positions and sizes are rounded.</summary>
    private const int Step = 4;

    /// <summary>Largest possible free areas. They overlap.</summary>
    private readonly List<Area> m_Free = [new(0, 0, width, int.MaxValue)];

    /// <summary>Height used so far in pixels.</summary>
    public int Height { get; private set; }

    /// <returns>The lower left corner.</returns>
    public (int X, int Y) Place(int width, int height)
    {
        (width, height) = (RoundUp(width), RoundUp(height));
        var room = m_Free.Where(free => free.Right - free.Left >= width && free.Top - free.Bottom >= height)
            .OrderBy(free => free.Bottom).ThenBy(free => free.Left).FirstOrDefault();
        if (room == default)
            throw new ArgumentOutOfRangeException(nameof(width), $"{width} pixels are wider than the sheet.");
        var taken = new Area(room.Left, room.Bottom, room.Left + width, room.Bottom + height);
        Height = Math.Max(Height, taken.Top);

        var cut = m_Free.FindAll(free => free.Meets(taken));
        m_Free.RemoveAll(cut.Contains);
        var rest = cut.SelectMany(free => free.Without(taken)).Distinct().ToList();
        m_Free.AddRange(rest.FindAll(
            part => !m_Free.Exists(free => free.Holds(part)) && !rest.Exists(other => other != part && other.Holds(part))));
        return (room.Left, room.Bottom);
    }

    private static int RoundUp(int pixels) => (pixels + Step - 1) / Step * Step;

    private readonly record struct Area(int Left, int Bottom, int Right, int Top)
    {
        public bool Meets(Area other) =>
            other.Left < Right && other.Right > Left && other.Bottom < Top && other.Top > Bottom;

        public bool Holds(Area other) =>
            other.Left >= Left && other.Right <= Right && other.Bottom >= Bottom && other.Top <= Top;

        /// <summary>Returns the rests on each side of the other area, which overlap at the corners.</summary>
        public IEnumerable<Area> Without(Area other)
        {
            if (other.Left > Left)
                yield return this with { Right = other.Left };
            if (other.Right < Right)
                yield return this with { Left = other.Right };
            if (other.Bottom > Bottom)
                yield return this with { Top = other.Bottom };
            if (other.Top < Top)
                yield return this with { Bottom = other.Top };
        }
    }
}
