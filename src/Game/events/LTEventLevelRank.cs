/*
 * Pairs a level with the player's rank on it, read from parsed data, and lets the level alone
 * decide equality, order and hash.
 */
namespace Marrowick.Game;

/// <summary>Player's place on the leaderboard of a level. Equality compares only the level.</summary>
public readonly struct LTEventLevelRank(LevelPath level, int rank)
    : IComparable<LTEventLevelRank>, IEquatable<LTEventLevelRank>
{
    public static readonly Func<DictParser, LTEventLevelRank> Parse =
        parser => new(parser.GetParsedObject("level", LevelPath.Parse), parser.GetInt("rank"));

    public readonly LevelPath level = level;
    public readonly int rank = rank;

    public static bool operator ==(LTEventLevelRank a, LTEventLevelRank b) => a.CompareTo(b) == 0;

    public static bool operator !=(LTEventLevelRank a, LTEventLevelRank b) => !(a == b);

    /// <summary>
    /// Two entries for the same level with ranks 3 and 8 compare as 0. Both == and Equals go
    /// through this method, so a change here must be matched in GetHashCode.
    /// </summary>
    public int CompareTo(LTEventLevelRank other) => level.CompareTo(other.level);

    public bool Equals(LTEventLevelRank other) => this == other;

    public override bool Equals(object? obj) => obj is LTEventLevelRank other && this == other;

    public override int GetHashCode() => level.GetHashCode();
}
