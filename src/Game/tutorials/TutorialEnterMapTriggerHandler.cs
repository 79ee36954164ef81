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
        if (GetNextMapTutorial() is not { } next
            || MapContentQueue.HasUpcomingContentOfType(ContentType.EnterMapTutorial))
            return;
        var name = m_ActiveTutorialName = next.tutorialConfig.tutorialName;
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                ContentType.EnterMapTutorial, OnMapContentConsume, ClearActiveTutorial,
                isActiveCheck: () => m_ActiveTutorialName == name && IsBeginningOrRunning()),
            addToFront: true);
        InvokeUtils.ProtectedInvoke(OnTutorialWillBeShownFromEnterMap, m_ActiveTutorialName.Length > 0);
    }

    private TutorialData? GetNextMapTutorial() =>
        manager.GetIsThereAnyPossibleActivity(m_EnterMapTrigger)
            ? manager.GetNextAvailableTutorialFromTrigger(m_EnterMapTrigger)
            : null;

    private void OnMapContentConsume()
    {
        if (!manager.Trigger(m_EnterMapTrigger))
            ClearActiveTutorial();
    }

    /// <summary>Returns false when another tutorial has started instead or this one has failed.</summary>
    private bool IsBeginningOrRunning() =>
        manager.InTutorialMode || manager.GetPendingTutorialDataForTrigger(m_EnterMapTrigger) is not null;

    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (((OnTutorialFinishedEvent)gameEvent).TutorialName != m_ActiveTutorialName)
            return;
        ClearActiveTutorial();
        TryToProcessEnterMapTrigger();
    }
}
