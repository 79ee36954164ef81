namespace Marrowick.Game;

/// <summary>The shop's tile for watching an ad. Nothing of it comes from the server.</summary>
public sealed class AdRewardStoreTile() : GlobalStoreTile(0, "adReward", "testing", [MakeOffer()], 0)
{
    public static new readonly Func<DictParser, AdRewardStoreTile> Parse = _ => new();

    /// <summary>One for each tile: a store may hide it.</summary>
    private static StorePackage MakeOffer() =>
        new(987654321) { durationInMinutes = -1, startDate = -1, endDate = -1, order = -1 };
}
