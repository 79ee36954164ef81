/*
 * Reports a tutorial trigger as a type plus a string value; both travel in one event, so listeners
 * can match them as a pair.
 */
namespace Marrowick.Game;

public sealed class OnTutorialTriggerEvent(TutorialTriggerType triggerType, string triggerValue)
    : GameEvent<OnTutorialTriggerEvent>
{
    public readonly TutorialTriggerType triggerType = triggerType;
    public readonly string triggerValue = triggerValue;

    public static void Post(TutorialTriggerType triggerType, string triggerValue) =>
        new OnTutorialTriggerEvent(triggerType, triggerValue).PostInternal(EVENT_ID);
}
