/*
 * Keeps a place in the map queue while campaign messages show: Consume passes this entry to
 * SwrveMapContentManager, and it counts as active until NotifyDone is called.
 */
namespace Marrowick.Game;

/// <summary>Slot in the queue for campaign messages.</summary>
public sealed class MapQContent_SwrveModals : IContent
{
    private bool m_IsActive;

    public ContentType Type => ContentType.MarketingModals;

    public bool CanConsume() =>
        MapContentQueueDefaultChecks.CanShowNewContent() && !VeskaAdsManager.Instance.AdIsShowing;

    public bool Consume()
    {
        // Set before the call, so that a NotifyDone made during it is not overwritten.
        m_IsActive = true;
        SwrveMapContentManager.Instance.ShowSwrveModals(this);
        return true;
    }

    public bool IsActive() => m_IsActive;

    /// <summary>Lets the queue continue.</summary>
    public void NotifyDone() => m_IsActive = false;
}
