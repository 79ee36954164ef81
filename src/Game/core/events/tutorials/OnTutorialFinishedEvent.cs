namespace Marrowick.Game;

/// <summary>Posted when a tutorial has ended or could not start.</summary>
public sealed class OnTutorialFinishedEvent(string tutorialName) : GameEvent<OnTutorialFinishedEvent>
{
    public readonly string TutorialName = tutorialName;

    public static void Post(string tutorialName) => new OnTutorialFinishedEvent(tutorialName).PostInternal(EVENT_ID);
}
