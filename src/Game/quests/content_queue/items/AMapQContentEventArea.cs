namespace Marrowick.Game;

/// <summary>Moves to the event's place in town and opens its home screen.</summary>
/// <param name="onComplete">Always called once.</param>
public abstract class AMapQContentEventArea(
    ContentType type, int eventId, Action<LTHomeModalOpenResult>? onComplete) : IContent
{
    private bool m_IsActive;

    public ContentType Type => type;

    public int EventId => eventId;

    public bool CanConsume() => MapContentQueueDefaultChecks.CanShowNewContent();

    public bool Consume()
    {
        m_IsActive = true;
        try
        {
            Open(MapCameraManager.Instance, OnOpened);
            return true;
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "Failed to pan/zoom the map to and open an event area! Uncaught exception!", forwardedException: fault);
            OnOpened(LTHomeModalOpenResult.Failed);
            return false;
        }
    }

    public bool IsActive() => m_IsActive;

    public void Skip() => InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);

    private protected abstract void Open(MapCameraManager camera, Action<LTHomeModalOpenResult> onOpened);

    private void OnOpened(LTHomeModalOpenResult result)
    {
        if (m_IsActive)
            InvokeUtils.ProtectedInvoke(onComplete, result);
        m_IsActive = false;
    }
}
