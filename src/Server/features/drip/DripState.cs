namespace Marrowick.Server;

[Saved("drip")]
internal sealed class DripState
{
    /// <summary>None before the player has bought one, and after its last gift.</summary>
    public Basket? Current { get; set; }

    /// <param name="NextDay">The gift that comes next, counted from 1.</param>
    /// <param name="IsDueOn">A day of the <see cref="Calendar"/>.</param>
    internal sealed record Basket(int DripId, int NextDay, long IsDueOn);
}
