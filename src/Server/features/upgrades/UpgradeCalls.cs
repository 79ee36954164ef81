using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>How the player buys upgrades.</summary>
internal static class UpgradeCalls
{
    /// <summary>A level that goes on for ever.</summary>
    private const string Infinite = "infinite";

    /// <summary>The id of the feature with such levels.</summary>
    private const int InfinitePlay = 31;

    [Call("game/venue/upgrade/supply")]
    public static UpgradeAnswer BuySupply(Turn turn, UpgradeRequest request) => Buy(turn, UpgradeKind.Supply, request);

    [Call("game/venue/upgrade/station")]
    public static UpgradeAnswer BuyStation(Turn turn, UpgradeRequest request) =>
        Buy(turn, UpgradeKind.Station, request);

    /// <summary>Whether upgrades need not wait for their levels.</summary>
    public static bool IsAllOpen(Turn turn, bool isInfinite) => isInfinite && Inventory.HasUnlocked(turn, InfinitePlay);

    private static UpgradeAnswer Buy(Turn turn, UpgradeKind kind, UpgradeRequest request)
    {
        var thing = Upgrades.ThingsOf(turn, request.VenueId, kind).FirstOrDefault(thing => thing.Id == request.RefId)
            ?? throw new RefusedException($"venue {request.VenueId} has no {kind} {request.RefId}");
        // What gets better in a kitchen is drawn, and has no price of its own.
        if (Upgrades.FindNext(turn, kind, thing) is not { Cost: { Length: > 0 } cost } next || next.Number != request.Level)
            throw new RefusedException($"level {request.Level} is not the next one");
        if (!IsAllOpen(turn, request.IsInfinite) && !Upgrades.IsOpen(turn, thing.OpeningOf(next)))
            throw new RefusedException($"level {request.Level} is locked");

        turn.Pay(cost);
        Upgrades.Raise(turn, kind, thing.Id, next.Number);
        var after = thing.Find(next.Number + 1);
        return new UpgradeAnswer(
            cost, after is null ? null : new PlayerUpgrade(thing.Id, after.Number, thing.OpeningOf(after)));
    }

    /// <param name="Context">The type of the level before which it is bought.</param>
    /// <param name="RefId">Of the dish, station or guest.</param>
    internal sealed record UpgradeRequest(string Context, int VenueId, int RefId, int Level)
    {
        [JsonIgnore]
        public bool IsInfinite => Context == Infinite;
    }

    internal sealed record UpgradeAnswer(ItemQuantity[] Costs, PlayerUpgrade? NextLevel)
    {
        /// <summary>It counts for the rewards of the venue.</summary>
        public bool MilestoneProgress => true;
    }
}
