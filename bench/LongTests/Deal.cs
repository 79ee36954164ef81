namespace Marrowick.LongTests;

/// <summary>Start, shift or purchase, with the last step that the player has seen.</summary>
/// <param name="Energy">Energy gained or lost.</param>
internal sealed record Deal(string Id, Deal.Step Reached, Purse Worth = default, int Energy = 0)
{
    public enum Step
    {
        Begun,
        Reported,
        Confirmed,
    }

    /// <summary>Time of the last request to the server or its answer.</summary>
    public DateTimeOffset Date { get; init; }

    /// <summary>Balances at the start of a shift.</summary>
    public Purse Before { get; init; }
}
