namespace Marrowick.Server;

/// <param name="CharacterIds">Who comes to eat.</param>
/// <param name="Tags">The times at which it is there: see <see cref="DatedTags"/>.</param>
internal sealed record ChapterRules(
    int Id, string Type, LevelRules[] Levels, int[] SupplyIds, int[] StationIds, int[] CharacterIds, string[]? Tags = null,
    IdSwap[]? SupplySwaps = null, IdSwap[]? StationSwaps = null)
{
    public bool IsVisitedBy(GuestRules guest) => CharacterIds.Contains(guest.Id);

    /// <summary>With the supplies that take the place of others at that moment.</summary>
    public ChapterRules At(long moment) =>
        this with { SupplyIds = [.. SupplyIds.Select(id => IdSwap.Replace(id, SupplySwaps, moment)).Distinct()] };
}
