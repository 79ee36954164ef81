/*
 * Shows a loading indicator for slow requests and removes it when no endpoint has one that the
 * player must wait for. An event leads to TryToShow, which repeats itself until Show has found or
 * created the modal. Show adds the endpoint to the modal's set, and Frame then polls the clients
 * of that set and moves the animator from waiting through fading out to destruction.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress indicator for slow requests that the player must wait for. Closes when none is left.</summary>
public sealed class NetworkInProgressModal : Component
{
    /// <summary>
    /// Frame compares these names with the animator's current state and plays one of them, so they
    /// must match the states of the animation.
    /// </summary>
    public const string WaitingState = "connection_screen_active";
    public const string LeavingState = "connection_screen_fade_out";
    public const string EndState = "destroy_scene";

    private const float RetryDelay = 0.1f;

    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_LoadingText;

    /// <summary>
    /// An endpoint that is reported repeatedly counts once. Entries stay after their requests end,
    /// since HasToWaitFor asks the client for its current state.
    /// </summary>
    private readonly HashSet<Endpoint> m_ClientEndPoints = [];

    public static void OnAppLoad() => GameEventManager.AddObserver<TooLongNetworkCallInProgressEvent>(
        static happened => TryToShow(((TooLongNetworkCallInProgressEvent)happened).endpoint));

    public static void TryToShow(Endpoint endpoint)
    {
        // The first screen has its own progress bar.
        if (SceneManager.Instance.GetSceneIndex(ScenePaths.kMain) >= 0
            || HttpController.Instance.GetClient(endpoint) is not { IsRequestInFlight: true } client)
            return;
        if (!client.CanAllRequestFailSilently())
            FirebasePerformanceAnalyticsManager.Instance.StartTrace(
                PerformanceTraceConstants.kNetworkInProgressModalShownTraceName);
        // Each retry goes through all checks again, so the chain ends by itself when the request
        // has finished or the first screen is loaded.
        if (!Show(endpoint))
            DelayedCallbackExecutor.Instance.Add(() => TryToShow(endpoint), RetryDelay);
    }

    /// <summary>Returns false while scenes are changing or the bundle is not open.</summary>
    internal static bool Show(Endpoint endpoint)
    {
        // An existing modal is used even during a transition; only making a new one has to wait.
        var modal = Runtime.Scenes.Find<NetworkInProgressModal>();
        if (modal == null && !SceneManager.Instance.IsTransitioning)
            modal = Make();
        if (modal == null)
            return false;
        modal.ListenForEndpoint(endpoint);
        return true;
    }

    /// <summary>Keeps the indicator open for requests to this endpoint, too.</summary>
    public void ListenForEndpoint(Endpoint endpoint)
    {
        m_ClientEndPoints.Add(endpoint);
        ShowText();
    }

    /// <summary>Checks all endpoints for requests that the player must wait for.</summary>
    public bool IsRequestInFlight() => m_ClientEndPoints.Any(HasToWaitFor);

    protected override void Started() => ShowText();

    protected override void Frame()
    {
        // Without a current state, nothing happens. The leaving state matches neither branch, so
        // the fade-out is started once and runs on until the end state.
        var state = m_Animator.CurrentState()?.Name;
        if (state == WaitingState && !IsRequestInFlight())
            m_Animator.Play(LeavingState);
        else if (state == EndState)
            SceneObject.Destroy();
    }

    protected override void Disabled()
    {
        // Goes without the fade-out when there is nothing to wait for. With such a request still
        // running, the object stays.
        if (!IsRequestInFlight())
            SceneObject.Destroy();
    }

    protected override void Destroyed()
    {
        if (LowMemoryUtils.InLowMemoryMode)
            LowMemoryUtils.FlushAssetMemory();
    }

    private void ShowText() =>
        m_LoadingText.Text = StringManager.Instance.GetStringOrEmpty("NetworkInProgressModal:Loading");

    /// <summary>
    /// An endpoint without a client, or one whose running requests can all fail silently, does not
    /// keep the indicator open.
    /// </summary>
    private static bool HasToWaitFor(Endpoint endpoint) =>
        HttpController.Instance.GetClient(endpoint) is { IsRequestInFlight: true } client
        && !client.CanAllRequestFailSilently();

    private static NetworkInProgressModal? Make()
    {
        // A failed load gives null, which makes Show return false and TryToShow try again later.
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            ScenePaths.kNetworkInProgressModal, instantiateIfPrefab: true, failSilently: true);
        return made == null ? null : made.GetComponent<NetworkInProgressModal>();
    }
}
