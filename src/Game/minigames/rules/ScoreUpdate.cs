/*
 * Carries a score together with whose it is. Equality and hash code leave the score out, so
 * updates of 3 and 5 points for the same player count as equal.
 */
namespace Marrowick.Game;

/// <summary>Score, or a change to it. Equality compares only the id.</summary>
/// <param name="id">1 for the player.</param>
public readonly struct ScoreUpdate(int id, ScoreOwner owner, int score) : IEquatable<ScoreUpdate>
{
    public const int PlayerId = 1;

    public readonly int id = id;
    public readonly ScoreOwner owner = owner;
    public readonly int score = score;

    public static bool operator ==(ScoreUpdate a, ScoreUpdate b) => a.Equals(b);

    public static bool operator !=(ScoreUpdate a, ScoreUpdate b) => !a.Equals(b);

    public static ScoreUpdate OfPlayer(int score) => new(PlayerId, ScoreOwner.Player, score);

    /// <summary>
    /// The owner counts too: id 1 as Player differs from id 1 as Enemy.
    /// </summary>
    public bool Equals(ScoreUpdate other) => (id, owner) == (other.id, other.owner);

    public override bool Equals(object? obj) => obj is ScoreUpdate other && Equals(other);

    /// <summary>
    /// Has to use the same fields as Equals, or hashed collections would miss equal values.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(id, owner);
}
