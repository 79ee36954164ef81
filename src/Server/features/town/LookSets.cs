namespace Marrowick.Server;

/// <summary>Looks that belong together. Whoever owns all of a set gets its reward.</summary>
internal static class LookSets
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { ClaimedMapItemSets = turn.State<MapState>().ClaimedSets };

    /// <summary>Whoever asks again gets how things stand.</summary>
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

    /// <summary>How many looks of the set the player has.</summary>
    public static int CountOwned(Turn turn, int setId)
    {
        var table = turn.Rules.Get<MapTable>();
        return Array.Find(table.MapItemSets, set => set.Id == setId)?.Items.Count(
            id => Places.Owns(turn, table.MapItemGroups.First(group => group.Find(id) is not null), id)) ?? 0;
    }

    internal sealed record SetRequest(int Id);

    internal sealed record SetAnswer(List<int> SetsCollected, ItemQuantity[] Rewards);
}
