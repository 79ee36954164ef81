namespace Marrowick.Game;

/// <summary>Posted for skipped tutorials too, as others wait for their end.</summary>
public sealed class TutorialCompletedEvent(string tutorialName) : GameEvent<TutorialCompletedEvent>
{
    public readonly string tutorialName = tutorialName;

    public static void Post(string tutorialName) => new TutorialCompletedEvent(tutorialName).PostInternal(EVENT_ID);
}
