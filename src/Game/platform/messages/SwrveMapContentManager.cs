namespace Marrowick.Game;

/// <summary>
/// Lets messages of the makers come up in town, one after the other with all else that waits there. They belong to
/// places in the game, whose names are handed in.
/// </summary>
public sealed class SwrveMapContentManager : ASingleton<SwrveMapContentManager>, IInitialize
{
    /// <summary>In seconds. A message that has not come up by then does not come.</summary>
    private const float Patience = 0.1f;

    private readonly List<string> m_PlacementEventQueue = [];

    /// <summary>Whose turn it is; null when nothing is looked for.</summary>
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

    /// <summary>A place waits once, however often the player comes by.</summary>
    public void QueuePlacementEvent(string placementEvent)
    {
        if (m_PlacementEventQueue.Contains(placementEvent))
            return;
        m_PlacementEventQueue.Add(placementEvent);
        MapContentQueue.TryEnqueue(new MapQContent_SwrveModals());
    }

    /// <summary>The turn of that content has come. It hears when all is over.</summary>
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
            Patience);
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
