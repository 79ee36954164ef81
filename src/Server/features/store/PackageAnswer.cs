using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Package as sent to the game.</summary>
/// <param name="StartDate">Unix milliseconds; 0 for none.</param>
/// <param name="Loot">Possible contents, if the package is a draw from a loot table.</param>
internal sealed record PackageAnswer(
    int Id,
    RewardAnswer Reward,
    ItemQuantity[] Cost,
    long StartDate,
    long EndDate,
    bool IsPurchased,
    PackageAnswer.Sale[] Sales,
    PackageAnswer.LootEntry[] Loot)
{
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }

    internal sealed record Sale(long StartDate, long EndDate, string LocIdSaleBanner, ItemQuantity[] Cost);

    internal sealed record LootEntry(string Type, int RefId, int Quantity, int Weight);
}
