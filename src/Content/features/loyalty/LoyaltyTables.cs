using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Loyalty stamps of guests in each venue, computed from guest and venue.</summary>
internal sealed class LoyaltyTables() : FeatureContent("loyalty")
{
    private const int HeartsToUnlock = 60;
    private const int MoodPerLevel = 4;

    /// <summary>Hearts of a guest without a stamp.</summary>
    private const int UsualHearts = 5;

    /// <summary>Prices from the second level on, in the first venue.</summary>
    private static readonly int[] s_Prices = [100, 200, 400, 800];

    /// <summary>Price factors of venues where the factor is not the venue's number.</summary>
    private static readonly Dictionary<int, int> s_Factors = new() { [11] = 4 };

    public override void Complete(Configuration tables)
    {
        foreach (var guest in tables.RowsOf("characters").OfType<JsonObject>())
        {
            // Guests with a single level need no card.
            if (guest["levels"]!.AsArray().Count > 1)
                guest["venueLevels"] = new JsonArray(
                    [.. tables.RowsOf("venues").Where(HasCards).SelectMany(venue => MakeCard(guest, venue!))]);
        }
    }

    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        foreach (var venue in check.RowsOf("venues").Where(HasCards))
            check.NeedsText(venue!, VenueStoreRecommendedCell.GetCardId((int)venue!["id"]!));
    });

    /// <summary>The van is only open for a few days, so it has no cards.</summary>
    private static bool HasCards(JsonNode? venue) => !VenueTables.IsKitchen(venue!);

    private static IEnumerable<JsonObject> MakeCard(JsonObject guest, JsonNode venue)
    {
        var id = (int)venue["id"]!;
        var (chapter, level) = FindLastLevel(venue);
        return s_Prices.Select((price, i) => new JsonObject
        {
            ["venueId"] = id,
            ["level"] = i + 2,
            ["characterLevelRequired"] = i + 2,
            ["heartsDropped"] = UsualHearts + i + 1,
            ["initialHappiness"] = Math.Min((int)guest["initialMood"]! + MoodPerLevel * (i + 1), 100),
            ["heartsToUnlock"] = HeartsToUnlock,
            ["unlockChapterId"] = i >= 2 ? chapter : id == 1 ? 3 : 1,
            ["unlockLevelId"] = i >= 2 ? level : id == 1 ? 3 : 2,
            ["cost"] = new JsonArray(new JsonObject
            {
                ["type"] = "currency", ["refId"] = 1, ["quantity"] = price * s_Factors.GetValueOrDefault(id, id),
            }),
        });
    }

    /// <summary>The last level of the story there, or of the chapter in a venue without a story.</summary>
    private static (int Chapter, int Level) FindLastLevel(JsonNode venue)
    {
        var chapters = venue["chapters"]!.AsArray();
        var chapter = chapters.LastOrDefault(static chapter => (string)chapter!["type"]! == "story")
            ?? chapters.Last(static chapter => (string)chapter!["type"]! == "episode")!;
        // Levels of events, which a player may never get, stand in the same chapters.
        var level = chapter["levels"]!.AsArray()
            .Last(level => (string)level!["type"]! == (string)chapter["type"]!)!;
        return ((int)chapter["id"]!, (int)level["id"]!);
    }
}
