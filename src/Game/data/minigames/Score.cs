/*
 * Pairs a score with the mini-game instance in which it was reached.
 */
namespace Marrowick.Game;

/// <summary>Score in one instance of a mini-game.</summary>
public readonly struct Score(int score, int id) : IObjectWithId<int>, IEquatable<Score>
{
    public static readonly Func<DictParser, Score> Parse =
        parser => new Score(parser.GetInt("score"), parser.GetInt("instanceId"));

    public readonly int score = score;

    /// <summary>
    /// Id of the instance, not of the game or the player.
    /// </summary>
    public int Id { get; } = id;

    public static bool operator ==(Score a, Score b) => a.Equals(b);

    public static bool operator !=(Score a, Score b) => !a.Equals(b);

    /// <summary>
    /// Only the instance counts: 50 and 80 points with the same Id are equal, so compare the score
    /// field to detect a change.
    /// </summary>
    public bool Equals(Score other) => Id == other.Id;

    public override bool Equals(object? obj) => obj is Score other && Equals(other);

    public override int GetHashCode() => Id;
}
