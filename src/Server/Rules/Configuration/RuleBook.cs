/*
 * Loads the game's configuration from JSON and finds chapters, levels and rewards in it by id.
 * FindLevel builds on FindChapter, and ContentsOf on DefinitionsOf, which leaves the rewards as
 * raw JSON.
 */
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>The configuration of the game, as far as the server goes by it.</summary>
internal sealed record RuleBook(
    Constants Constants,
    VenueRules[] Venues,
    NeighborhoodRules[] Neighborhoods,
    GuestRules[] Characters,
    SupplyRules[] Supplies,
    StationRules[] Stations,
    CostRules[] Costs,
    ServerRules Server)
{
    public static RuleBook Read(string file) => JsonForm.Read<RuleBook>(File.ReadAllBytes(file));

    /// <summary>
    /// Null when the venue or the chapter is not configured, which saved games may run into.
    /// </summary>
    public ChapterRules? FindChapter(LevelPath path) =>
        Venues.FirstOrDefault(venue => venue.Id == path.VenueId)?.Chapters
            .FirstOrDefault(chapter => chapter.Id == path.ChapterId);

    public LevelRules? FindLevel(LevelPath path) =>
        FindChapter(path)?.Levels.FirstOrDefault(level => level.Id == path.LevelId);

    /// <summary>As the game wants to know them.</summary>
    public IEnumerable<JsonElement> DefinitionsOf(IEnumerable<int> rewardIds) =>
        Server.Rewards.IntersectBy(rewardIds, definition => definition.GetProperty("id").GetInt32());

    /// <summary>
    /// Looks up one id at a time, because DefinitionsOf works on sets: [7, 7] gives the contents of
    /// reward 7 twice here, but its definition only once there. Unknown ids add nothing.
    /// </summary>
    public IEnumerable<ItemQuantity> ContentsOf(IEnumerable<int> rewardIds) => rewardIds
        .SelectMany(id => DefinitionsOf([id]))
        .SelectMany(definition => definition.GetProperty("contents").Deserialize<ItemQuantity[]>(JsonForm.Options)!);
}
