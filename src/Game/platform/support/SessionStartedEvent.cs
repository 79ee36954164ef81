/*
 * Reports the start of a support session, with an error if the message contained one.
 */
namespace Marrowick.Game;

public sealed record SessionStartedEvent(Exception? Error) : SupportRecord
{
    public override void WriteObject(JsonStringer json) => JsonUtil.OptionalKeyValue(json, "Error", Error);
}
