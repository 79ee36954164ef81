using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>What a party wants at the same time: one thing for each guest, or one for all.</summary>
/// <param name="IsRemote">It is ordered by telephone.</param>
/// <param name="CharacterState">What the guests do with it; eating when nothing is said.</param>
internal sealed record Order(
    int OrderDelayInMilliseconds,
    int ProcessingTimeInMilliseconds,
    SupplyValue[] SupplyValues,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] bool IsRemote = false,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] bool IsSelfServe = false,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? CharacterState = null);
