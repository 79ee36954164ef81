using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Simultaneous wishes of a party: one for each guest, or one for all.</summary>
/// <param name="IsRemote">Whether it is ordered by telephone.</param>
/// <param name="CharacterState">What the guests do with it; null for eating.</param>
internal sealed record Order(
    int OrderDelayInMilliseconds,
    int ProcessingTimeInMilliseconds,
    SupplyValue[] SupplyValues,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] bool IsRemote = false,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] bool IsSelfServe = false,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? CharacterState = null);
