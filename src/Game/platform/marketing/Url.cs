/*
 * Keeps the parts of a link as delivered, without splitting or checking any text itself. Parse
 * looks up names such as "fullUrl", whereas WriteObject uses the property names, such as
 * "FullUrl".
 */
namespace Marrowick.Game;

/// <summary>URL split into its parts by the marketing module.</summary>
public sealed class Url : ISerializableJsonObject
{
    public string? FullUrl { get; init; }

    public string? Scheme { get; init; }

    public string? Host { get; init; }

    public string? Path { get; init; }

    public Dictionary<string, string?> Query { get; init; } = [];

    /// <summary>A missing URL has no parts.</summary>
    public static Url Parse(JsonResult json) => new()
    {
        FullUrl = json["fullUrl"].AsString(),
        Scheme = json["scheme"].AsString(),
        Host = json["host"].AsString(),
        Path = json["path"].AsString(),
        Query = ParseTexts(json["query"]),
    };

    /// <summary>
    /// Null parts are omitted but the query is kept even when empty, so a link without parts
    /// becomes {"Query":{}}.
    /// </summary>
    public void WriteObject(JsonStringer json)
    {
        JsonUtil.OptionalKeyValue(json, nameof(FullUrl), FullUrl);
        JsonUtil.OptionalKeyValue(json, nameof(Scheme), Scheme);
        JsonUtil.OptionalKeyValue(json, nameof(Host), Host);
        JsonUtil.OptionalKeyValue(json, nameof(Path), Path);
        JsonUtil.OptionalKeyValue(json, nameof(Query), Query);
    }

    public override string ToString() => $"#Kordo.VeskaMarketing.Url{JsonUtil.ToJson(this)}";

    /// <summary>
    /// Also reads the extras of in-app messages. Each value is converted to text by itself and may
    /// be null.
    /// </summary>
    internal static Dictionary<string, string?> ParseTexts(JsonResult json) =>
        json.AsDictionary().ToDictionary(static pair => pair.Key, static pair => pair.Value.AsString());
}
