/*
 * Holds one parsed streak bonus and gives it value semantics. Equals and both operators go through
 * CompareTo, so sorting and equality agree on the same four fields.
 */
namespace Marrowick.Game;

/// <summary>Extra points for a streak of successful runs of this length.</summary>
public sealed class LTEventBonusStreak(DictParser parser) : IComparable<LTEventBonusStreak>
{
    public static readonly Func<DictParser, LTEventBonusStreak> Parse = parser => new(parser);

    public readonly int id = parser.GetInt("id");
    public readonly int length = parser.GetInt("length");
    public readonly int minProjectPoints = parser.GetInt("minimumProjectPoints");

    /// <summary>Fraction of the points.</summary>
    public readonly float percentProjectPointBonus = parser.GetFloat("percentBonus");

    /// <summary>
    /// The pattern "is null" avoids calling this operator again from within itself.
    /// </summary>
    public static bool operator ==(LTEventBonusStreak? a, LTEventBonusStreak? b) =>
        a is null ? b is null : a.CompareTo(b) == 0;

    public static bool operator !=(LTEventBonusStreak? a, LTEventBonusStreak? b) => !(a == b);

    /// <summary>
    /// Length decides first and id breaks ties, so length 3 with id 9 sorts before length 5 with id
    /// 1. Null sorts before any streak.
    /// </summary>
    public int CompareTo(LTEventBonusStreak? other) => other is null
        ? 1
        : (length, id, minProjectPoints, percentProjectPointBonus).CompareTo(
            (other.length, other.id, other.minProjectPoints, other.percentProjectPointBonus));

    public override bool Equals(object? obj) => obj is LTEventBonusStreak other && this == other;

    /// <summary>
    /// Equal streaks share their id, so their hashes match.
    /// </summary>
    public override int GetHashCode() => id;
}
