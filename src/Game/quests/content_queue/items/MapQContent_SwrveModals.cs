namespace Marrowick.Game;

/// <summary>The turn of messages that belong to places in the game.</summary>
public sealed class MapQContent_SwrveModals : IContent
{
    private bool m_IsActive;

    public ContentType Type => ContentType.MarketingModals;

    public bool CanConsume() =>
        MapContentQueueDefaultChecks.CanShowNewContent() && !VeskaAdsManager.Instance.AdIsShowing;

    public bool Consume()
    {
        m_IsActive = true;
        SwrveMapContentManager.Instance.ShowSwrveModals(this);
        return true;
    }

    public bool IsActive() => m_IsActive;

    /// <summary>The queue goes on.</summary>
    public void NotifyDone() => m_IsActive = false;
}
