namespace Marrowick.Game;

/// <summary>
/// Queues tutorials that start in town with the other popups there. While one runs, all others wait; the next follows
/// at once.
/// </summary>
public sealed class TutorialEnterMapTriggerHandler(TutorialManager manager)
{
    private readonly TutorialTrigger m_EnterMapTrigger = new(TutorialTriggerType.EnterMap, "");

    /// <summary>Name of the tutorial that is queued or running; empty for none.</summary>
    private string m_ActiveTutorialName = "";

    public event Action<bool>? OnTutorialWillBeShownFromEnterMap;

    /// <summary>
    /// Returns whether a tutorial about the town can begin there. It blocks taps, so it does not begin while the player is
    /// about to tap something, nor over the home screen of an event.
    /// </summary>
    public static bool CanBegin() => MapContentQueueDefaultChecks.IsMapAlone() && !MapContentQueue.IsPlayerReaching
        && !NotificationManager.Instance.IsShowingToaster;

    public void AddListeners()
    {
        GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    public void RemoveListeners()
    {
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    public void ClearActiveTutorial() => m_ActiveTutorialName = "";

    private void OnMapEntered(GameEvent gameEvent) => TryToProcessEnterMapTrigger();

    private void TryToProcessEnterMapTrigger()
    {
        if (MapContentQueue.HasUpcomingContentOfType(ContentType.EnterMapTutorial))
            return;
        if (manager.GetNextAvailableTutorialFromTrigger(m_EnterMapTrigger) is { } next)
        {
            Enqueue(next, m_EnterMapTrigger, CanBegin, addToFront: true);
            InvokeUtils.ProtectedInvoke(OnTutorialWillBeShownFromEnterMap, m_ActiveTutorialName.Length > 0);
        }
        else if (manager.GetTriggerOfCompletedQuest() is var trigger && trigger != TutorialTrigger.Empty)
        {
            Enqueue(
                manager.GetNextAvailableTutorialFromTrigger(trigger)!, trigger, CanGoBackToQuest, addToFront: false);
        }
    }

    private void Enqueue(TutorialData next, TutorialTrigger trigger, Func<bool> canConsumeCheck, bool addToFront)
    {
        var name = m_ActiveTutorialName = next.tutorialConfig.tutorialName;
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                ContentType.EnterMapTutorial,
                () =>
                {
                    if (!manager.Trigger(trigger))
                        ClearActiveTutorial();
                },
                ClearActiveTutorial,
                canConsumeCheck: canConsumeCheck,
                isActiveCheck: () => m_ActiveTutorialName == name && IsBeginningOrRunning(trigger)),
            addToFront);
    }

    /// <summary>
    /// Returns whether a tutorial that was cut short can start again: after the scenes of the next quest, which it would
    /// hold up.
    /// </summary>
    private static bool CanGoBackToQuest() =>
        !QuestIntroOutroController.Instance.IsQuestDue() && !MapContentQueueDefaultChecks.AreActivitiesBlockingNewContent()
        && (SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap)
            || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kProgressModal));

    /// <summary>Returns false when another tutorial has started instead or this one has failed.</summary>
    private bool IsBeginningOrRunning(TutorialTrigger trigger) =>
        manager.InTutorialMode || manager.GetPendingTutorialDataForTrigger(trigger) is not null;

    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (((OnTutorialFinishedEvent)gameEvent).TutorialName != m_ActiveTutorialName)
            return;
        ClearActiveTutorial();
        TryToProcessEnterMapTrigger();
    }
}
