/*
 * Remembers by type which item ids the player has viewed, and lists them in the player's data. The
 * game changes them through Update, which checks its input, while server code such as EarlierNews
 * calls Add. Both end in Set, which keeps each list free of duplicates, ordered by age and within
 * its maximum.
 */
using System.Globalization;

namespace Marrowick.Server;

/// <summary>Items that the player has viewed and that no longer count as new.</summary>
internal static class ViewedItems
{
    /// <summary>Maximum per call.</summary>
    private const int MostUpdates = 200;

    /// <summary>Maximum per type. The oldest are removed first.</summary>
    private const int MostItems = 500;

    /// <summary>Types of items; the game uses the same names.</summary>
    internal static readonly string[] Types =
    [
        "MapCategory", "NIPEventInstance_Intro", "NIPEventInstance_ReintroCutscene", "NIPEventInstance_OutroCutscene",
        "NIPEventInstance_Outro", "VIPEvent_Intro", "VIPLevel_Intro", "LTQuests_Outro", "VIPEvent_Expired",
        "StationUnlock", "SupplyUnlock", "CookEventInstance_Intro", "VVEEventInstance_Intro",
        "VVEEventInstance_ReintroCutscene", "VVEEventInstance_OutroCutscene", "VVEEventInstance_Outro",
        "VVEEventInstance_ComingSoon", "SuperHelperChef_IAPModal", "GGW_Intro", "MiniGames_Intro",
        "MiniGames_Comingsoon", "VaultEvent_Intro", "LTQuests_Intro",
    ];

    /// <summary>Applies updates in order. Invalid items are skipped.</summary>
    [Call("game/player/viewed/item")]
    public static void Update(Turn turn, UpdateRequest request)
    {
        // Checked before the loop, so a request that is too long changes nothing.
        if (request.Items.Length > MostUpdates)
            throw new RefusedException($"{request.Items.Length} changes are too many");
        foreach (var update in request.Items)
        {
            // Types are compared exactly, including case, and ids must be whole numbers. Other
            // entries do not stop the rest.
            if (Types.Contains(update.Type) && int.TryParse(update.Id, CultureInfo.InvariantCulture, out var id))
                Set(turn, update.Type, id, update.Viewed);
        }
    }

    /// <summary>
    /// Does not check the type against Types, so callers must pass one of those names.
    /// </summary>
    public static void Add(Turn turn, string type, int id) => Set(turn, type, id, isViewed: true);

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        ViewedItems = turn.State<ViewedState>().Items.SelectMany(
            type => type.Value, (type, id) => new { Type = type.Key, Id = id.ToString(CultureInfo.InvariantCulture) }),
    };

    private static void Set(Turn turn, string type, int id, bool isViewed)
    {
        var known = turn.State<ViewedState>().Items;
        if (!known.TryGetValue(type, out var items))
            known[type] = items = [];
        // Removing first moves an id that is viewed again to the end, as the newest, and prevents
        // duplicates. For an update to not viewed, this is the whole change.
        items.Remove(id);
        if (isViewed)
            items.Add(id);
        // One removal is enough, since a call adds at most one id: 501 become 500.
        if (items.Count > MostItems)
            items.RemoveAt(0);
    }

    internal sealed record UpdateRequest(ItemUpdate[] Items);

    internal sealed record ItemUpdate(string Type, string Id, bool Viewed);
}
