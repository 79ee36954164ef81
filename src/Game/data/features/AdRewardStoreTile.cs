namespace Marrowick.Game;

/// <summary>The shop's tile for watching an ad. Nothing of it comes from the server.</summary>
public sealed class AdRewardStoreTile : GlobalStoreTile
{
    public static new readonly Func<DictParser, AdRewardStoreTile> Parse = _ => new AdRewardStoreTile();

    public AdRewardStoreTile()
        : base(0, "adReward", "testing", [], 0) { }
}
