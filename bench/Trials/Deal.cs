namespace Marrowick.Trials;

/// <summary>A start, a shift or a purchase, as far as the player has seen it get.</summary>
/// <param name="Energy">What it gives or takes.</param>
/// <param name="Stars">All that he has after it, by the server's word.</param>
internal sealed record Deal(string Id, Deal.Step Reached, Purse Worth = default, int Energy = 0, int Stars = 0)
{
    public enum Step
    {
        Begun,
        Reported,
        Confirmed,
    }

    /// <summary>The server has made it between this and <see cref="Latest"/>, if at all.</summary>
    public DateTimeOffset Earliest { get; init; }

    public DateTimeOffset Latest { get; init; }
}
