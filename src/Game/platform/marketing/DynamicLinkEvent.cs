/*
 * Carries the launch link, deep link and optional error of one event. WriteObject omits null
 * members, and ToString puts a fixed prefix before the JSON that JsonUtil builds from them.
 */
namespace Marrowick.Game;

/// <summary>Opened short link of a campaign.</summary>
public sealed class DynamicLinkEvent : ISerializableJsonObject
{
    public Url? LaunchLink { get; init; }

    public Url? DeepLink { get; init; }

    public Exception? Error { get; init; }

    public void WriteObject(JsonStringer json)
    {
        JsonUtil.OptionalKeyValue(json, nameof(LaunchLink), LaunchLink);
        JsonUtil.OptionalKeyValue(json, nameof(DeepLink), DeepLink);
        JsonUtil.OptionalKeyValue(json, nameof(Error), Error);
    }

    public override string ToString() => $"#Kordo.VeskaMarketing.DynamicLinkEvent{JsonUtil.ToJson(this)}";
}
