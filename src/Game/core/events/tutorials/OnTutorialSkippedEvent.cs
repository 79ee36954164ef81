/*
 * Reports by name which tutorial was skipped, so that listeners can tell tutorials apart.
 */
namespace Marrowick.Game;

public sealed class OnTutorialSkippedEvent(string tutorialName) : GameEvent<OnTutorialSkippedEvent>
{
    public readonly string TutorialName = tutorialName;

    public static void Post(string tutorialName) => new OnTutorialSkippedEvent(tutorialName).PostInternal(EVENT_ID);
}
