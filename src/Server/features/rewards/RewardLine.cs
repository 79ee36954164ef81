using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="PercentChance">Fraction: 1 is certain. Those of a loot table add up to 1.</param>
/// <param name="MaxRollsGuarantee">
/// Number of draws after which the player gets it at the latest; 0 for no guarantee.
/// </param>
internal sealed record RewardLine(
    string Type,
    int RefId,
    int Quantity,
    string Quality,
    double PercentChance,
    int MaxRollsGuarantee = 0,
    string? Data = null)
{
    [JsonIgnore]
    public ItemQuantity Item => new(Type, RefId, Quantity, Data);

    /// <summary>Contents, if it is a reward or a loot table.</summary>
    public RewardAnswer? NestedReward { get; init; }
}
