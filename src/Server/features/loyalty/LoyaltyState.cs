namespace Marrowick.Server;

[Saved("loyalty")]
internal sealed class LoyaltyState
{
    /// <summary>Levels above 1, by venue id and character id.</summary>
    public Dictionary<int, Dictionary<int, int>> Venues { get; set; } = [];
}
