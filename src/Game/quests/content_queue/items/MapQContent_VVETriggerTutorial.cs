using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the tutorial about venue events, and then the one about the prize wheels.</summary>
/// <param name="instance">Event whose required level must have been reached, or null.</param>
/// <param name="requirements">All must have loaded.</param>
/// <param name="showAtEndOfQueue">Waits until no other popup can be shown.</param>
/// <param name="waitTimeBeforeConsumption">In seconds.</param>
public sealed class MapQContent_VVETriggerTutorial(
    TutorialTrigger trigger, string tutorialName, LTEventInstance? instance, AssetRequirementSet?[] requirements,
    bool showAtEndOfQueue = false, float waitTimeBeforeConsumption = 0) : IContent
{
    /// <summary>Seconds after the first tutorial.</summary>
    private const float WheelDelay = 2;

    private readonly double m_ConsumableTime = Runtime.Clock.RealTime + waitTimeBeforeConsumption;
    private bool m_IsActive;
    private bool m_IsTriggered;

    public ContentType Type => ContentType.TriggerVVETutorial;

    /// <summary>Ends at once when the tutorial cannot start.</summary>
    public void Tick(bool isUpcomingContent)
    {
        if (m_IsTriggered && !TutorialManager.Instance.GetIsThereAnyPossibleActivity(trigger))
            Finish();
    }

    public bool CanConsume() =>
        Runtime.Clock.RealTime >= m_ConsumableTime
        && !HttpUtils.AreRequestsActiveOrPending()
        && Array.TrueForAll(requirements, static set => set != null && set.IsLoaded())
        && instance?.IsUnlockLevelReached() != false
        && (!showAtEndOfQueue || MapContentQueue.AreRemainingConsumableContentsOfTypeOnly(Type))
        && MapContentQueueDefaultChecks.IsMapAlone()
        && !NotificationManager.Instance.IsShowingToaster;

    public bool Consume()
    {
        if (trigger == TutorialTrigger.Empty
            || trigger is { triggerType: TutorialTriggerType.ChangeScene, triggerValue: "" }
            || tutorialName == "")
        {
            GGWUtils.TriggerTutorial();
            return false;
        }
        m_IsActive = true;
        GameEventManager.AddObserver<TutorialCompletedEvent>(OnTutorialCompleted);
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            m_IsTriggered = isOnMap;
            if (isOnMap)
                TutorialManager.Instance.Trigger(trigger);
            else
                Finish();
        });
        return true;
    }

    public bool IsActive() => m_IsActive;

    public void Skip() => Finish();

    private void OnTutorialCompleted(GameEvent e)
    {
        if (((TutorialCompletedEvent)e).tutorialName != tutorialName)
            return;
        Finish();
        DelayedCallbackExecutor.Instance.Add(GGWUtils.TriggerTutorial, WheelDelay);
    }

    private void Finish()
    {
        m_IsActive = m_IsTriggered = false;
        GameEventManager.RemoveObserver<TutorialCompletedEvent>(OnTutorialCompleted);
    }
}
