/*
 * Describes the bonus for one streak length and bases both its sort order and its equality on
 * CompareTo.
 */
namespace Marrowick.Game;

/// <summary>Score bonus for consecutive good rounds in a mini-game.</summary>
public sealed class MinigameBonusStreak(DictParser parser)
    : IComparable<MinigameBonusStreak>, IEquatable<MinigameBonusStreak>
{
    public static readonly Func<DictParser, MinigameBonusStreak> Parse = parser => new(parser);

    public readonly int id = parser.GetInt("id");

    /// <summary>Number of consecutive rounds.</summary>
    public readonly int length = parser.GetInt("length");

    /// <summary>Minimum score of a round that continues the streak.</summary>
    public readonly int MinScore = parser.GetInt("minimumProjectPoints");

    public readonly float PercentScoreBonus = parser.GetFloat("percentBonus");

    /// <summary>
    /// The null pattern does not call this operator again, as a == null would.
    /// </summary>
    public static bool operator ==(MinigameBonusStreak? a, MinigameBonusStreak? b) =>
        a is null ? b is null : a.Equals(b);

    public static bool operator !=(MinigameBonusStreak? a, MinigameBonusStreak? b) => !(a == b);

    /// <summary>
    /// Tuples compare field by field, so length decides and the others only break ties: length 3
    /// with id 9 sorts before length 5 with id 1. Null sorts first.
    /// </summary>
    public int CompareTo(MinigameBonusStreak? other) =>
        other is null ? 1 : (length, id, MinScore, PercentScoreBonus)
            .CompareTo((other.length, other.id, other.MinScore, other.PercentScoreBonus));

    /// <summary>
    /// Equal only if all four fields match; null compares as 1 and is therefore unequal.
    /// </summary>
    public bool Equals(MinigameBonusStreak? other) => CompareTo(other) == 0;

    public override bool Equals(object? obj) => Equals(obj as MinigameBonusStreak);

    /// <summary>
    /// Equal streaks share their id, so this agrees with Equals; streaks that share only the id
    /// merely collide.
    /// </summary>
    public override int GetHashCode() => id;
}
