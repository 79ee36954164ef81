namespace Marrowick.Server;

/// <summary>Digs for chests on the beach, paid with ship's biscuits.</summary>
internal static class TreasureDigs
{
    public const int Biscuits = 26;
    public const string TrialWithout = "noDigs";

    /// <summary>The game shows digs only if the member is present.</summary>
    [AddsTo(AnswerPart.Login)]
    public static object? DescribeForLogin(Turn turn) =>
        Describe(turn) is { } status ? new { VovadazTreasureStatus = status } : null;

    /// <summary>Null until quick play is unlocked.</summary>
    public static TreasureStatus? Describe(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, QuickPlay.Unlock) || turn.Trial?.Name == TrialWithout)
            return null;
        var (state, digs) = (turn.State<TreasureState>(), turn.Rules.Get<TreasureTable>().TreasureDigs);
        var chest = digs.FindChest(state.Chest);
        return new TreasureStatus(
            state.Biscuits, digs.Biscuits, state.Digs, chest.Digs, IsReady(turn), state.Chest, chest.Assets);
    }

    /// <summary>Biscuits collected while a chest waits count for the next dig only after it was opened.</summary>
    [Listener]
    public static void Eat(Turn turn, ItemReceived received)
    {
        if (received.Item is not { Type: "currency", RefId: Biscuits, Quantity: var count } || Describe(turn) is null)
            return;
        var (state, digs) = (turn.State<TreasureState>(), turn.Rules.Get<TreasureTable>().TreasureDigs);
        state.Biscuits += count;
        for (; state.Biscuits >= digs.Biscuits && !IsReady(turn); state.Biscuits -= digs.Biscuits)
            state.Digs++;
        state.Biscuits = Math.Min(state.Biscuits, digs.Biscuits - 1);
    }

    /// <summary>Opens the chest and places the next one elsewhere.</summary>
    /// <exception cref="RefusedException">The chest is not dug out yet.</exception>
    [Call("game/vovadaz/dig")]
    public static DigAnswer Dig(Turn turn)
    {
        if (Describe(turn) is not { IsReadyToClaim: true })
            throw new RefusedException("there is no chest to open");
        var state = turn.State<TreasureState>();
        var chest = turn.Rules.Get<TreasureTable>().TreasureDigs.FindChest(state.Chest);
        turn.Grant([Rewards.ById(chest.RewardId)]);
        (state.Digs, state.Chest) = (0, state.Chest + 1);
        return new DigAnswer([.. turn.Granted]);
    }

    private static bool IsReady(Turn turn)
    {
        var state = turn.State<TreasureState>();
        return state.Digs >= turn.Rules.Get<TreasureTable>().TreasureDigs.FindChest(state.Chest).Digs;
    }

    internal sealed record DigAnswer(ItemQuantity[] Rewards);
}
