using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Introduces the prize wheels and starts their tutorial.</summary>
/// <param name="showAtQueueEnd">Waits until no other popup can be shown.</param>
/// <param name="secondsToWait">Delay from the creation of this object.</param>
public sealed class MapQContent_GGWTriggerTutorial(
    TutorialTrigger m_TutorialTrigger, string m_TutorialName, AssetRequirementSet?[] m_TutorialAssetRequirementSet,
    bool showAtQueueEnd, float secondsToWait) : IContent
{
    private readonly double m_ConsumableTime = Runtime.Clock.RealTime + secondsToWait;
    private bool m_IsActive;

    public ContentType Type => ContentType.TriggerGGWTutorial;

    /// <remarks>Until the wheels are unlocked, nothing opens that the loading screen would have to wait for.</remarks>
    public bool IsNews => GGWUtils.IsFeatureAvailable();

    private static SceneManager Scenes => SceneManager.Instance;

    public bool CanConsume() =>
        Runtime.Clock.RealTime >= m_ConsumableTime
        && !MapContentQueue.IsPlayerReaching
        && !HttpUtils.AreRequestsActiveOrPending()
        && AssetRequirementSet.AllLoaded(m_TutorialAssetRequirementSet, emptyDefault: true)
        && GGWUtils.IsFeatureAvailable()
        && !GGWUtils.IsVVENew()
        && (!showAtQueueEnd
            || !MapContentQueue.HasUpcomingContentOfType(ContentType.TriggerVVETutorial)
            && !MapContentQueue.HasUpcomingContentOfType(ContentType.MapOpenVVEEventArea)
            && MapContentQueue.AreRemainingConsumableContentsOfTypeOnly(Type))
        && MapContentQueueDefaultChecks.IsMapAlone();

    public bool Consume()
    {
        if (m_TutorialTrigger == TutorialTrigger.Empty
            || m_TutorialTrigger is { triggerType: TutorialTriggerType.ChangeScene, triggerValue: "" }
            || m_TutorialName.Length == 0 || Scenes.IsTransitioning)
            return false;
        m_IsActive = true;
        GameEventManager.AddObserver<TutorialCompletedEvent>(OnTutorialCompleted);
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap => m_IsActive =
            isOnMap && GGWUtils.OpenIntroModal(() => TutorialManager.Instance.Trigger(m_TutorialTrigger)));
        return true;
    }

    /// <summary>Ends with the tutorial, or when the town is free and no tutorial is running or pending.</summary>
    public bool IsActive() => m_IsActive
        && (Scenes.IsTransitioning || !Scenes.IsOnlyLoadedScene(ScenePaths.kMap)
            || TutorialManager.Instance is { InTutorialMode: true } or { InPendingTutorialMode: true });

    private void OnTutorialCompleted(GameEvent gameEvent)
    {
        if (((TutorialCompletedEvent)gameEvent).tutorialName != m_TutorialName)
            return;
        m_IsActive = false;
        GGWUtils.MarkShown();
        GameEventManager.RemoveObserver<TutorialCompletedEvent>(OnTutorialCompleted);
    }
}
