using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Calls to buy upgrades.</summary>
internal static class UpgradeCalls
{
    /// <summary>Context of quick play.</summary>
    private const string Infinite = "infinite";

    /// <summary>Id of the feature unlock for quick play.</summary>
    private const int InfinitePlay = 31;

    [Call("game/venue/upgrade/supply")]
    public static UpgradeAnswer BuySupply(Turn turn, UpgradeRequest request) => Buy(turn, UpgradeKind.Supply, request);

    [Call("game/venue/upgrade/station")]
    public static UpgradeAnswer BuyStation(Turn turn, UpgradeRequest request) =>
        Buy(turn, UpgradeKind.Station, request);

    /// <summary>Returns whether all upgrades are available, regardless of their levels.</summary>
    public static bool IsAllOpen(Turn turn, bool isInfinite) => isInfinite && Inventory.HasUnlocked(turn, InfinitePlay);

    private static UpgradeAnswer Buy(Turn turn, UpgradeKind kind, UpgradeRequest request)
    {
        var thing = Upgrades.ThingsOf(turn, request.VenueId, kind).FirstOrDefault(thing => thing.Id == request.RefId)
            ?? throw new RefusedException($"venue {request.VenueId} has no {kind} {request.RefId}");
        // In kitchens, upgrades are drawn and have no price of their own.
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

    /// <param name="Context">Type of the next level.</param>
    /// <param name="RefId">Id of the dish, station or guest.</param>
    internal sealed record UpgradeRequest(string Context, int VenueId, int RefId, int Level)
    {
        [JsonIgnore]
        public bool IsInfinite => Context == Infinite;
    }

    internal sealed record UpgradeAnswer(ItemQuantity[] Costs, PlayerUpgrade? NextLevel)
    {
        /// <summary>Always true: upgrades count for the venue's rewards.</summary>
        public bool MilestoneProgress => true;
    }
}
