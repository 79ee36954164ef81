using System.Globalization;

namespace Marrowick.Server;

/// <summary>What the player has looked at, so that it no longer counts as new.</summary>
internal static class ViewedItems
{
    /// <summary>In one call.</summary>
    private const int MostUpdates = 200;

    /// <summary>Of one type. The oldest go first.</summary>
    private const int MostItems = 500;

    /// <summary>As the game names them.</summary>
    internal static readonly string[] Types =
    [
        "MapCategory", "NIPEventInstance_Intro", "NIPEventInstance_ReintroCutscene", "NIPEventInstance_OutroCutscene",
        "NIPEventInstance_Outro", "VIPEvent_Intro", "VIPLevel_Intro", "LTQuests_Outro", "VIPEvent_Expired",
        "StationUnlock", "SupplyUnlock", "CookEventInstance_Intro", "VVEEventInstance_Intro",
        "VVEEventInstance_ReintroCutscene", "VVEEventInstance_OutroCutscene", "VVEEventInstance_Outro",
        "VVEEventInstance_ComingSoon", "SuperHelperChef_IAPModal", "GGW_Intro", "MiniGames_Intro",
        "MiniGames_Comingsoon",
    ];

    /// <summary>In their order. What cannot be an item is passed over.</summary>
    [Call("game/player/viewed/item")]
    public static void Update(Turn turn, UpdateRequest request)
    {
        if (request.Items.Length > MostUpdates)
            throw new RefusedException($"{request.Items.Length} changes are too many");
        var known = turn.State<ViewedState>().Items;
        foreach (var update in request.Items)
        {
            if (!Types.Contains(update.Type) || !int.TryParse(update.Id, CultureInfo.InvariantCulture, out var id))
                continue;
            if (!known.TryGetValue(update.Type, out var items))
                known[update.Type] = items = [];
            items.Remove(id);
            if (update.Viewed)
                items.Add(id);
            if (items.Count > MostItems)
                items.RemoveAt(0);
        }
    }

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        ViewedItems = turn.State<ViewedState>().Items.SelectMany(
            type => type.Value, (type, id) => new { Type = type.Key, Id = id.ToString(CultureInfo.InvariantCulture) }),
    };

    internal sealed record UpdateRequest(ItemUpdate[] Items);

    internal sealed record ItemUpdate(string Type, string Id, bool Viewed);
}
