namespace Marrowick.Game;

/// <summary>Replaces a supply or station by another while one of its tags is active.</summary>
public sealed class LimitedTimeIdSwap(int id, int swapId, string[] tags)
{
    public static readonly Func<DictParser, LimitedTimeIdSwap> Parse = parser =>
        new LimitedTimeIdSwap(parser.GetInt("id"), parser.GetInt("swapId"), parser.GetStringArray("tags"));

    public readonly int id = id;

    /// <summary>Id of the replacement.</summary>
    public readonly int swapId = swapId;

    public readonly string[] tags = tags;

    public LimitedTimeIdSwap()
        : this(0, 0, []) { }

    public override bool Equals(object? obj) =>
        obj is LimitedTimeIdSwap other && id == other.id && swapId == other.swapId && tags.SequenceEqual(other.tags);

    public override int GetHashCode() => HashCode.Combine(id, swapId);
}
