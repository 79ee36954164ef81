namespace Marrowick.Game;

/// <summary>Comes for skipped tutorials too: others wait for their end.</summary>
public sealed class TutorialCompletedEvent(string tutorialName) : GameEvent<TutorialCompletedEvent>
{
    public readonly string tutorialName = tutorialName;

    public static void Post(string tutorialName) => new TutorialCompletedEvent(tutorialName).PostInternal(EVENT_ID);
}
