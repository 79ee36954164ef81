namespace Marrowick.Server;

/// <param name="CharacterIds">Who comes to eat.</param>
internal sealed record ChapterRules(
    int Id, string Type, LevelRules[] Levels, int[] SupplyIds, int[] StationIds, int[] CharacterIds)
{
    public bool IsVisitedBy(GuestRules guest) => CharacterIds.Contains(guest.Id);
}
