namespace Marrowick.Game;

/// <summary>Also when a tutorial could not start.</summary>
public sealed class OnTutorialFinishedEvent(string tutorialName) : GameEvent<OnTutorialFinishedEvent>
{
    public readonly string TutorialName = tutorialName;

    public static void Post(string tutorialName) => new OnTutorialFinishedEvent(tutorialName).PostInternal(EVENT_ID);
}
