/*
 * Pays a reward for each complete set of looks, once per set. Collect looks in the claimed list
 * first, then counts owned looks through Places, and records the id before it grants the reward.
 * The list lives in MapState, and Describe sends the same one to the game.
 */
namespace Marrowick.Server;

/// <summary>Sets of looks. Owning a whole set gives a reward.</summary>
internal static class LookSets
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { ClaimedMapItemSets = turn.State<MapState>().ClaimedSets };

    /// <summary>Repeated calls return the current state.</summary>
    [Call("game/player/map/set/collect")]
    public static SetAnswer Collect(Turn turn, SetRequest request)
    {
        var claimed = turn.State<MapState>().ClaimedSets;
        if (claimed.Contains(request.Id))
            return new SetAnswer(claimed, []);
        var table = turn.Rules.Get<MapTable>();
        var set = Array.Find(table.MapItemSets, set => set.Id == request.Id)
            ?? throw new RefusedException($"there is no set {request.Id}");
        if (CountOwned(turn, set.Id) < set.Items.Length)
            throw new RefusedException($"set {set.Id} is not complete");
        claimed.Add(set.Id);
        turn.Grant(Rewards.ById(set.RewardId));
        return new SetAnswer(claimed, turn.Granted);
    }

    /// <summary>Number of looks of the set that the player owns.</summary>
    public static int CountOwned(Turn turn, int setId)
    {
        var table = turn.Rules.Get<MapTable>();
        // An unknown set counts as 0, but a look that belongs to no place makes First throw. With
        // two of three looks owned the result is 2, so Collect refuses.
        return Array.Find(table.MapItemSets, set => set.Id == setId)?.Items.Count(
            id => Places.Owns(turn, table.MapItemGroups.First(group => group.Find(id) is not null), id)) ?? 0;
    }

    internal sealed record SetRequest(int Id);

    internal sealed record SetAnswer(List<int> SetsCollected, ItemQuantity[] Rewards);
}
