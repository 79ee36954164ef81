namespace Marrowick.Game;

/// <summary>Continues Finn's dig for a chest that was left behind. Digs normally continue before a shift.</summary>
public sealed class MapQContent_ShowVovadazDig(bool m_DigMustBeClaimable) : IContent
{
    private bool m_IsActive;

    public ContentType Type => ContentType.ShowVovadazDig;

    public bool CanConsume() => MapContentQueueDefaultChecks.IsMapAlone()
        && MapStreamingManager.InstanceExists && !MapStreamingManager.Instance!.IsInitialLoad;

    public bool Consume()
    {
        var treasure = VovadazTreasureManager.Instance;
        if (treasure.Status is null || m_DigMustBeClaimable && !treasure.IsDigIsReadyToClaim())
            return false;
        m_IsActive = true;
        treasure.ShowNextDigOnMap(_ => m_IsActive = false);
        return true;
    }

    public bool IsActive() => m_IsActive;
}
