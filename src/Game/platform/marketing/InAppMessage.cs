/*
 * Holds a message's text and its extra pairs; in JSON a null text is omitted, while an empty Extra
 * still appears as {}.
 */
namespace Marrowick.Game;

public sealed class InAppMessage : ISerializableJsonObject
{
    public string? Message { get; init; }

    public Dictionary<string, string?> Extra { get; init; } = [];

    public void WriteObject(JsonStringer json)
    {
        JsonUtil.OptionalKeyValue(json, nameof(Message), Message);
        JsonUtil.OptionalKeyValue(json, nameof(Extra), Extra);
    }

    public override string ToString() => $"#Kordo.VeskaMarketing.InAppMessage{JsonUtil.ToJson(this)}";
}
