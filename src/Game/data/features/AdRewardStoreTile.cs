namespace Marrowick.Game;

/// <summary>Store tile for watching an advertisement. Created locally, not sent by the server.</summary>
public sealed class AdRewardStoreTile() : GlobalStoreTile(0, "adReward", "testing", [MakeOffer()], 0)
{
    public static new readonly Func<DictParser, AdRewardStoreTile> Parse = _ => new();

    /// <summary>Creates a new package for each tile, because stores may hide it.</summary>
    private static StorePackage MakeOffer() =>
        new(987654321) { durationInMinutes = -1, startDate = -1, endDate = -1, order = -1 };
}
