namespace Marrowick.Game;

/// <summary>
/// Queues campaign messages with other content on the town map. Messages are requested by the name of a placement.
/// </summary>
public sealed class SwrveMapContentManager : ASingleton<SwrveMapContentManager>, IInitialize
{
    /// <summary>Seconds after which a message that has not appeared is abandoned.</summary>
    private const float TimeoutSeconds = 0.1f;

    private readonly List<string> m_PlacementEventQueue = [];

    /// <summary>Queue entry being processed, or null.</summary>
    private MapQContent_SwrveModals? m_MapQContent;

    private bool m_SmartMapAdShown;

    public void Initialize()
    {
        SwrveManager.Instance.OnAppMessageShow += OnAppMessageShow;
        SwrveManager.Instance.OnAppMessageDismiss += OnAppMessageDismiss;
    }

    public override void Destroy()
    {
        var messages = SwrveManager.InstanceOrNull;
        if (messages != null)
        {
            messages.OnAppMessageShow -= OnAppMessageShow;
            messages.OnAppMessageDismiss -= OnAppMessageDismiss;
        }
        base.Destroy();
    }

    /// <summary>Ignores a placement that is already queued.</summary>
    public void QueuePlacementEvent(string placementEvent)
    {
        if (m_PlacementEventQueue.Contains(placementEvent))
            return;
        m_PlacementEventQueue.Add(placementEvent);
        MapContentQueue.TryEnqueue(new MapQContent_SwrveModals());
    }

    /// <summary>Shows the messages of a queue entry, and notifies it when all are closed.</summary>
    public void ShowSwrveModals(MapQContent_SwrveModals mapQContent)
    {
        m_MapQContent?.NotifyDone();
        (m_MapQContent, m_SmartMapAdShown) = (mapQContent, false);
        WaitForCampaignShow(() =>
        {
            if (m_PlacementEventQueue.Count > 0)
                ProcessPlacementEventQueue();
            else
                OnDoneShowingSwrveModals();
        });
    }

    private void ProcessPlacementEventQueue()
    {
        foreach (var placement in m_PlacementEventQueue)
            SwrveManager.Instance.LogInAppPlacementEvent(placement);
        m_PlacementEventQueue.Clear();
        WaitForCampaignShow(OnDoneShowingSwrveModals);
    }

    private void WaitForCampaignShow(Action onNoCampaignShown)
    {
        var waiting = m_MapQContent;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (!m_SmartMapAdShown && m_MapQContent == waiting)
                    onNoCampaignShown();
            },
            TimeoutSeconds);
    }

    private void OnAppMessageShow() => m_SmartMapAdShown = m_MapQContent is not null;

    private void OnAppMessageDismiss()
    {
        if (m_MapQContent is not null)
            OnDoneShowingSwrveModals();
    }

    private void OnDoneShowingSwrveModals()
    {
        var done = m_MapQContent;
        (m_MapQContent, m_SmartMapAdShown) = (null, false);
        done?.NotifyDone();
    }
}
