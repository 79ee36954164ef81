using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="Type">"story", or the type of its event.</param>
/// <param name="EndConditionType">"seconds", or "customers" for a level that ends after a number of parties.</param>
/// <param name="MinVenueChapterLevel">Level that also has to be passed, besides the previous one.</param>
/// <param name="InfiniteEligible">Whether quick play can choose it.</param>
internal sealed record LevelRules(
    int Id,
    string Type,
    int EnergyCost,
    string EndConditionType,
    int EndConditionTarget,
    WinCondition[] WinConditions,
    int ForceMinQueueDelayForNumberOfParties,
    int MinQueueDelayInMilliseconds,
    int PartyWaveSize,
    int PartyWaveDelayInMilliseconds,
    [property: JsonPropertyName("server")] DeckRules Deck,
    LevelPath? MinVenueChapterLevel = null,
    bool InfiniteEligible = false)
{
    [JsonIgnore]
    public bool IsTimed => EndConditionType == "seconds";

    /// <summary>Type of all its goals; "Coins" without any.</summary>
    [JsonIgnore]
    public string Goal => WinConditions is [var first, ..] ? first.Type : "Coins";
}
