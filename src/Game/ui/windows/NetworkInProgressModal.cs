using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player wait for a slow server call. It goes when no call that he must wait for is left.</summary>
public sealed class NetworkInProgressModal : Component
{
    public const string WaitingState = "connection_screen_active";
    public const string LeavingState = "connection_screen_fade_out";
    public const string EndState = "destroy_scene";

    private const float RetryDelay = 0.1f;

    [Authored] internal Animator? m_Animator;
    [Authored] internal Label? m_LoadingText;

    private readonly HashSet<Endpoint> m_ClientEndPoints = [];

    public static void OnAppLoad() => GameEventManager.AddObserver<TooLongNetworkCallInProgressEvent>(
        static happened => TryToShow(((TooLongNetworkCallInProgressEvent)happened).endpoint));

    public static void TryToShow(Endpoint endpoint)
    {
        // The first screen has a bar of its own.
        if (SceneManager.Instance.GetSceneIndex(ScenePaths.kMain) >= 0
            || !HttpController.Instance.GetClient(endpoint).IsRequestInFlight)
            return;
        if (!Show(endpoint))
            DelayedCallbackExecutor.Instance.Add(() => TryToShow(endpoint), RetryDelay);
    }

    /// <summary>Not possible while scenes come and go, or before its bundle is open.</summary>
    internal static bool Show(Endpoint endpoint)
    {
        var modal = Runtime.Scenes.Find<NetworkInProgressModal>();
        if (modal == null && !SceneManager.Instance.IsTransitioning)
            modal = Make();
        if (modal == null)
            return false;
        modal.m_ClientEndPoints.Add(endpoint);
        return true;
    }

    protected override void Started()
    {
        if (m_LoadingText != null)
            m_LoadingText.Text = StringManager.Instance.GetStringOrEmpty("NetworkInProgressModal:Loading");
    }

    protected override void Frame()
    {
        var state = m_Animator == null ? EndState : m_Animator.CurrentState()?.Name;
        if (state == WaitingState && !m_ClientEndPoints.Any(HasToWaitFor))
            m_Animator!.Play(LeavingState);
        else if (state == EndState)
            SceneObject.Destroy();
    }

    private static bool HasToWaitFor(Endpoint endpoint) =>
        HttpController.Instance.GetClient(endpoint) is { IsRequestInFlight: true } client
        && !client.CanAllRequestFailSilently();

    private static NetworkInProgressModal? Make()
    {
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            ScenePaths.kNetworkInProgressModal, instantiateIfPrefab: true, failSilently: true);
        return made == null ? null : made.GetComponent<NetworkInProgressModal>();
    }
}
