using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Something that is sold. What is in it is the reward with its id.</summary>
/// <param name="Cost">None when it is free.</param>
internal sealed record PackageRules(
    int Id, ItemQuantity[] Cost, [property: JsonPropertyName("server")] PackageTerms Terms)
{
    /// <summary>Names and pictures, which are for the game alone.</summary>
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
