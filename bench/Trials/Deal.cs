namespace Marrowick.Trials;

/// <summary>A start, a shift or a purchase, as far as the player has seen it get.</summary>
/// <param name="Energy">What it gives or takes.</param>
internal sealed record Deal(string Id, Deal.Step Reached, Purse Worth = default, int Energy = 0)
{
    public enum Step
    {
        Begun,
        Reported,
        Confirmed,
    }

    /// <summary>At which the game last asked the server for it, or got its answer.</summary>
    public DateTimeOffset Date { get; init; }

    /// <summary>What the player had when a shift began.</summary>
    public Purse Before { get; init; }
}
