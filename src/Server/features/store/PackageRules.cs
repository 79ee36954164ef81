using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Package for sale. Its contents are the reward with the same id.</summary>
/// <param name="Cost">Empty if it is free.</param>
internal sealed record PackageRules(
    int Id, ItemQuantity[] Cost, [property: JsonPropertyName("server")] PackageTerms Terms)
{
    /// <summary>Names and pictures, passed on to the game.</summary>
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
