namespace Marrowick.Game;

/// <summary>Tells a screen whether a server request is under way that the player has to wait for.</summary>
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

    /// <summary>In the next frame: what the client sends next counts already then.</summary>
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
