namespace Marrowick.Server;

[Saved("loyalty")]
internal sealed class LoyaltyState
{
    /// <summary>By venue, the levels that guests have there, by their ids. Nobody else is beyond the first.</summary>
    public Dictionary<int, Dictionary<int, int>> Venues { get; set; } = [];
}
