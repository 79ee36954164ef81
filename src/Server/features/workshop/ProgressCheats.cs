using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Advances a developer's player. Nothing that the player owns is removed.</summary>
internal static class ProgressCheats
{
    private const int MostStars = 3;

    /// <summary>Completes all levels before this one, as for prepared players.</summary>
    [Call("cheats/player/progress")]
    public static ProgressAnswer Advance(Turn turn, ProgressRequest request)
    {
        var levels = turn.Rules.Get<LevelTable>().LevelsInOrder;
        var last = request.Level is { } next ? next with { LevelId = next.LevelId - 1 } : levels.Last(LevelTable.IsOfStory);
        if (request.Level is { } level && !(LevelTable.IsOfStory(level) && levels.Contains(level)))
            throw new RefusedException($"the story has no level {level}");
        if (request.PassStars is < 1 or > MostStars)
            throw new RefusedException($"nobody wins {request.PassStars} stars in a level");

        var before = turn.State<InventoryState>().Items;
        PreparedPlayers.Advance(turn, last, request.PassStars);
        // Returns savings that were spent on the story.
        Inventory.Return(turn, ItemQuantity.Without(before, turn.State<InventoryState>().Items));
        return new ProgressAnswer(
            turn.Describe(AnswerPart.Player), JsonFormat.ToObject(Places.DescribeAll(turn))["map"]!.DeepClone());
    }

    [Call("cheats/venue/upgrades/set")]
    public static UpgradesAnswer SetUpgrades(Turn turn, UpgradesRequest request)
    {
        var (venueId, chapterId) = request.ChapterId;
        var venue = turn.Rules.Get<LevelTable>().FindVenue(venueId);
        var chapter = Array.Find(venue?.Chapters ?? [], chapter => chapter.Id == chapterId);
        if (venue is null || chapter is null && chapterId != 0)
            throw new RefusedException($"there is no chapter {chapterId} of venue {venueId}");
        if (request.Share is not (>= 0 and <= 1))
            throw new RefusedException($"{request.Share} is no share");

        foreach (var kind in Enum.GetValues<UpgradeKind>())
        {
            var ids = kind == UpgradeKind.Supply ? chapter?.SupplyIds : chapter?.StationIds;
            foreach (var thing in Upgrades.ThingsOf(turn, venueId, kind).Where(thing => ids?.Contains(thing.Id) ?? true))
            {
                var level = (int)(thing.Levels.Length * request.Share);
                if (level > Upgrades.LevelOf(turn, kind, thing.Id))
                    Upgrades.Raise(turn, kind, thing.Id, level);
            }
        }
        return new UpgradesAnswer(turn.Describe(AnswerPart.Player));
    }

    /// <param name="Level">Level to play next; null to complete all levels.</param>
    /// <param name="PassStars">Number of stars in each completed level.</param>
    internal sealed record ProgressRequest(LevelPath? Level = null, int PassStars = MostStars);

    internal sealed record ProgressAnswer(JsonObject Player, JsonNode Map);

    /// <param name="ChapterId">Chapter 0 stands for the whole venue.</param>
    /// <param name="Share">Fraction of the possible levels of dishes and stations, from 0 to 1.</param>
    internal sealed record UpgradesRequest(EventTable.ChapterPath ChapterId, double Share);

    internal sealed record UpgradesAnswer(JsonObject Player);
}
