/*
 * Carries the answer to QueryNotificationCount; Error is null unless the message contained one.
 */
namespace Marrowick.Game;

public sealed record QueryNotificationCountEvent(long Count, Exception? Error) : SupportRecord
{
    public override void WriteObject(JsonStringer json) =>
        JsonUtil.OptionalKeyValue(json.KeyValue("Count", Count), "Error", Error);
}
