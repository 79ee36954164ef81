namespace Marrowick.Server;

/// <summary>Special effect of a guest on a shift.</summary>
/// <param name="VarsJson">Parameters. Venues can override them: "v3_coins_max" applies to venue 3.</param>
internal sealed record AbilityRules(string Type, Dictionary<string, int>? VarsJson = null)
{
    public const string CoinMeter = "coinMeterTarget";
    public const string FreezeCook = "freezeHelperQueue";
    public const string DrainOne = "drainOneDispenser";
    public const string DrainAll = "drainAllDispensers";

    public int NumberIn(int venueId, string name) =>
        VarsJson?.GetValueOrDefault($"v{venueId}_{name}", VarsJson.GetValueOrDefault(name)) ?? 0;
}
