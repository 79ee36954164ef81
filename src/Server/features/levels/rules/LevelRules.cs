using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="Type">"story", or the kind of event that it belongs to.</param>
/// <param name="EndConditionType">"seconds", or "customers" for a level that ends after so many parties.</param>
/// <param name="MinVenueChapterLevel">A level that has to be passed before, beside the one before it.</param>
/// <param name="InfiniteEligible">It can be dealt after the story.</param>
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

    /// <summary>What the shift is about. All its stars want the same; without any it is the takings.</summary>
    [JsonIgnore]
    public string Goal => WinConditions is [var first, ..] ? first.Type : "Coins";
}
