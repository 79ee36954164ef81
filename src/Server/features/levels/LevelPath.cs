using System.Globalization;

namespace Marrowick.Server;

internal sealed record LevelPath(int VenueId, int ChapterId, int LevelId) : IComparable<LevelPath>
{
    /// <param name="text">Such as "1-2-5".</param>
    /// <exception cref="FormatException">The text is not a level.</exception>
    public static LevelPath Parse(string text)
    {
        var ids = text.Split('-');
        return ids.Length == 3
            ? new LevelPath(Read(ids[0]), Read(ids[1]), Read(ids[2]))
            : throw new FormatException($"{text} is no level, such as 1-2-5.");

        static int Read(string id) => int.Parse(id, NumberStyles.None, CultureInfo.InvariantCulture);
    }

    /// <summary>Sorts by the order of the story.</summary>
    public int CompareTo(LevelPath? other) => other is null
        ? 1
        : (VenueId, ChapterId, LevelId).CompareTo((other.VenueId, other.ChapterId, other.LevelId));

    public override string ToString() => $"{VenueId}-{ChapterId}-{LevelId}";
}
