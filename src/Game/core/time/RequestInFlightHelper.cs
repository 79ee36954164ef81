namespace Marrowick.Game;

/// <summary>Tells a screen whether a server request that the player must wait for is in progress.</summary>
public sealed class RequestInFlightHelper
{
    private Action<bool>? m_StatusChanged;

    public bool IsRequestInFlight { get; private set; }

    public void Init(Action<bool>? statusChangedCallback = null)
    {
        GameEventManager.AddObserver<HttpRequestStarted>(OnRequestStarted);
        GameEventManager.AddObserver<HttpRequestCompleted>(OnRequestCompleted);
        m_StatusChanged = statusChangedCallback;
        UpdateStatus();
    }

    public void Destroy()
    {
        m_StatusChanged = null;
        GameEventManager.RemoveObserver<HttpRequestStarted>(OnRequestStarted);
        GameEventManager.RemoveObserver<HttpRequestCompleted>(OnRequestCompleted);
    }

    private void OnRequestStarted(GameEvent eventRef) => UpdateStatus();

    /// <summary>Waits a frame, so that a follow-up request of the client already counts.</summary>
    private void OnRequestCompleted(GameEvent eventRef) => DelayedCallbackExecutor.Instance.Add(UpdateStatus);

    private void UpdateStatus()
    {
        var isInFlight = !HttpUtils.CanAllRequestFailSilently();
        if (isInFlight == IsRequestInFlight)
            return;
        IsRequestInFlight = isInFlight;
        m_StatusChanged?.Invoke(isInFlight);
    }
}
