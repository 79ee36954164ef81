namespace Marrowick.Server;

/// <summary>What a guest does to a shift.</summary>
/// <param name="VarsJson">Numbers, which venues may set otherwise: "v3_coins_max" holds in venue 3.</param>
internal sealed record AbilityRules(string Type, Dictionary<string, int>? VarsJson = null)
{
    public const string CoinMeter = "coinMeterTarget";
    public const string FreezeCook = "freezeHelperQueue";
    public const string DrainOne = "drainOneDispenser";
    public const string DrainAll = "drainAllDispensers";

    public int NumberIn(int venueId, string name) =>
        VarsJson?.GetValueOrDefault($"v{venueId}_{name}", VarsJson.GetValueOrDefault(name)) ?? 0;
}
