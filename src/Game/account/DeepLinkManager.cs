using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>
/// Follows links into the game. They come from outside, and from buttons, messages and notifications within.
/// </summary>
public sealed partial class DeepLinkManager : SingletonBehaviour<DeepLinkManager>
{
    public const string kExpectedUrlScheme = "marrowick";
    public const string kDynamicLinkProtocol = "http://";

    /// <summary>The host of the game's web site. Links may be addresses there.</summary>
    public const string kDynamicLinkBaseUrl = $"links.{ServerAddress.Host}";

    /// <summary>Short links begin with it.</summary>
    public const string kDynamicLinkDomain = $"{kExpectedUrlScheme}://";

    public const string kReferralCodeParam = "referral_code";
    public const string kInviterName = "inviter_name";
    public const string kMementoId = "memento_id";
    public const string kDebugMessageParam = "debug_message";
    public const string kAffiliateParam = "affiliate";
    public const string kCampaignParam = "campaign";

    /// <summary>What a link into the game may begin with. The desktop learns them too.</summary>
    public static readonly IReadOnlyList<string> kValidDeepLinkUrlSchemes =
        [kExpectedUrlScheme, "com.veska.marrowick"];

    public DeepLinkManager() => m_KeepAcrossSceneLoads = true;

    /// <summary>Made on first use.</summary>
    public static new DeepLinkManager Instance
    {
        get
        {
            var manager = SingletonBehaviour<DeepLinkManager>.Instance;
            return manager != null
                ? manager
                : SceneObject.Create(nameof(DeepLinkManager)).AddComponent<DeepLinkManager>();
        }
    }

    /// <summary>Whether the launch link is looked for when the player comes back.</summary>
    public bool IsOnApplicationPauseEnabled { get; set; }

    /// <summary>Out of a link, for the settings, which redeem it.</summary>
    public string PendingRedeemCode { get; set; } = "";

    public static bool GetIsValidUrl(string url) => new ParsedUrl(url).IsValid;

    /// <summary>Follows the link by which the player came, after each login and when he comes back.</summary>
    public void CheckAndHandleDeepLinks()
    {
        var link = CheckForDeepLink();
        if (link.Length > 0)
            HandleUrl(link);
    }

    /// <summary>The same link, for others to follow. It is given once.</summary>
    public string CheckForDeepLink() => OpenUrlDispatcherPlugin.GetAndConsumeLaunchUriString();

    public static void HandleDynamicDeepLink(string? dynamicLink)
    {
        if (dynamicLink is not null)
            HandleUrl(dynamicLink, requireLogin: false);
    }

    /// <summary>Makes a link that players can share.</summary>
    /// <param name="parameters">Joined by "&amp;", each with its "=".</param>
    /// <param name="linkReceivedCallback">Called in a later frame, and not at all when there will be no link.</param>
    public void GetShortLinkAsync(string path, string parameters, Action<string> linkReceivedCallback) =>
        StartRoutine(AwaitShortLink(
            ShortLinkService.Instance.Shorten($"{kDynamicLinkProtocol}{kDynamicLinkBaseUrl}/{path}?{parameters}"),
            linkReceivedCallback));

    /// <summary>The game's own pages open in the game, others in the browser.</summary>
    public static void OpenWebView(string url)
    {
        if (!Reader.TryOpen(url))
            Runtime.Browser.Open(url);
    }

    /// <summary>A page has its own window here, wherever it was to lie on the screen.</summary>
    public static void OpenInlineWebView(string url, int x, int y, int width, int height) => OpenWebView(url);

    protected override void Started()
    {
        if (OnFirebaseInitializedEvent.Initialized)
            ListenForDynamicLinks();
        else
            GameEventManager.AddObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);
        Runtime.LaunchLink.Arrived -= OnDynamicLinkReceived;
        base.Destroyed();
    }

    protected override void Resumed() => OnPlayerReturned();

    /// <summary>A window on a desktop is left without being paused.</summary>
    protected override void FocusRegained() => OnPlayerReturned();

    private void OnPlayerReturned()
    {
        if (IsOnApplicationPauseEnabled)
            CheckAndHandleDeepLinks();
    }

    private void OnFirebaseInitialized(GameEvent gameEvent)
    {
        GameEventManager.RemoveObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);
        ListenForDynamicLinks();
    }

    private void ListenForDynamicLinks() => Runtime.LaunchLink.Arrived += OnDynamicLinkReceived;

    private void OnDynamicLinkReceived()
    {
        var link = CheckForDeepLink();
        if (link.Length == 0)
            return;
        // Others could put any words into the game's mouth.
        var message = CheatsController.Instance.Enabled
            ? new ParsedUrl(link).GetParameter(kDebugMessageParam, "")!
            : "";
        if (message.Length > 0)
            SceneUtils.DisplayGenericMessagePopup("Plattorama", message, "", () => HandleDynamicDeepLink(link));
        else
            HandleDynamicDeepLink(link);
    }

    private static IEnumerator<Wait> AwaitShortLink(Task<string> request, Action<string> linkReceivedCallback)
    {
        yield return Wait.Until(() => request.IsCompleted);
        if (request.IsCanceled)
            DebugUtils.LogError("GetShortLinkAsync was canceled.", maxRepetitions: 1);
        else if (request.Exception is { } fault)
            DebugUtils.LogError(
                $"GetShortLinkAsync encountered an error: {fault.InnerException?.Message}", maxRepetitions: 1);
        else
            InvokeUtils.ProtectedInvoke(linkReceivedCallback, request.Result);
    }
}
