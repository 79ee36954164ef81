namespace Marrowick.Server;

/// <param name="CharacterIds">Guests of the chapter.</param>
/// <param name="Tags">Tags of the times at which it is available: see <see cref="DatedTags"/>.</param>
internal sealed record ChapterRules(
    int Id, string Type, LevelRules[] Levels, int[] SupplyIds, int[] StationIds, int[] CharacterIds, string[]? Tags = null,
    IdSwap[]? SupplySwaps = null, IdSwap[]? StationSwaps = null)
{
    public bool IsVisitedBy(GuestRules guest) => CharacterIds.Contains(guest.Id);

    /// <summary>Returns the chapter with the replacements that are active at that time.</summary>
    public ChapterRules At(long moment) =>
        this with { SupplyIds = [.. SupplyIds.Select(id => IdSwap.Replace(id, SupplySwaps, moment)).Distinct()] };
}
