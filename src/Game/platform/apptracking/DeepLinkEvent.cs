/*
 * Carries a deep link from the app-tracking module to the event's subscribers, and writes itself
 * as JSON under its property names, which ToString uses for a readable form.
 */
namespace Marrowick.Game;

/// <summary>Link that opened the game.</summary>
public sealed class DeepLinkEvent : ISerializableJsonObject
{
    public string? DeepLink { get; init; }

    public string? PassThrough { get; init; }

    public bool IsDeferred { get; init; }

    public void WriteObject(JsonStringer json)
    {
        JsonUtil.OptionalKeyValue(json, nameof(DeepLink), DeepLink);
        JsonUtil.OptionalKeyValue(json, nameof(PassThrough), PassThrough);
        JsonUtil.KeyValue(json, nameof(IsDeferred), IsDeferred);
    }

    public override string ToString() => $"#Kordo.VeskaAppTracking.DeepLinkEvent{JsonUtil.ToJson(this)}";
}
