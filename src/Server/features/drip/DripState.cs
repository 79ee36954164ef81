namespace Marrowick.Server;

[Saved("drip")]
internal sealed class DripState
{
    /// <summary>Null without a basket, and after its last gift.</summary>
    public Basket? Current { get; set; }

    /// <param name="NextDay">Number of the next gift, from 1.</param>
    /// <param name="IsDueOn">Day in the <see cref="Calendar"/>.</param>
    internal sealed record Basket(int DripId, int NextDay, long IsDueOn);
}
