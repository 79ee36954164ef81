using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Handles links into the game, from outside and from buttons, messages and notifications.</summary>
public sealed partial class DeepLinkManager : SingletonBehaviour<DeepLinkManager>
{
    public const string kExpectedUrlScheme = "marrowick";
    public const string kDynamicLinkProtocol = "http://";

    /// <summary>Host of the game's website. Links may be addresses there.</summary>
    public const string kDynamicLinkBaseUrl = $"links.{ServerAddress.Host}";

    /// <summary>Prefix of short links.</summary>
    public const string kDynamicLinkDomain = $"{kExpectedUrlScheme}://";

    public const string kReferralCodeParam = "referral_code";
    public const string kInviterName = "inviter_name";
    public const string kMementoId = "memento_id";
    public const string kDebugMessageParam = "debug_message";
    public const string kAffiliateParam = "affiliate";
    public const string kCampaignParam = "campaign";

    /// <summary>URL schemes of links into the game. They are also registered with the operating system.</summary>
    public static readonly IReadOnlyList<string> kValidDeepLinkUrlSchemes =
        [kExpectedUrlScheme, "com.veska.marrowick"];

    public DeepLinkManager() => m_KeepAcrossSceneLoads = true;

    /// <summary>Created on first use.</summary>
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

    /// <summary>Whether the launch link is checked when the player returns to the game.</summary>
    public bool IsOnApplicationPauseEnabled { get; set; }

    /// <summary>Code from a link, which the settings screen redeems.</summary>
    public string PendingRedeemCode { get; set; } = "";

    public static bool GetIsValidUrl(string url) => new ParsedUrl(url).IsValid;

    /// <summary>Handles the launch link, after each login and when the player returns to the game.</summary>
    public void CheckAndHandleDeepLinks()
    {
        var link = CheckForDeepLink();
        if (link.Length > 0)
            HandleUrl(link);
    }

    /// <summary>Returns the launch link once, for other handlers.</summary>
    public string CheckForDeepLink() => OpenUrlDispatcherPlugin.GetAndConsumeLaunchUriString();

    public static void HandleDynamicDeepLink(string? dynamicLink)
    {
        if (dynamicLink is not null)
            HandleUrl(dynamicLink, requireLogin: false);
    }

    /// <summary>Creates a link that players can share.</summary>
    /// <param name="parameters">Pairs "key=value", joined by "&amp;".</param>
    /// <param name="linkReceivedCallback">Called in a later frame, or never when the link cannot be created.</param>
    public void GetShortLinkAsync(string path, string parameters, Action<string> linkReceivedCallback) =>
        StartRoutine(AwaitShortLink(
            ShortLinkService.Instance.Shorten($"{kDynamicLinkProtocol}{kDynamicLinkBaseUrl}/{path}?{parameters}"),
            linkReceivedCallback));

    /// <summary>Opens the game's own pages in the game, others in the browser.</summary>
    public static void OpenWebView(string url)
    {
        if (!Reader.TryOpen(url))
            Runtime.Browser.Open(url);
    }

    /// <summary>Ignores the position, because pages have their own window on the desktop.</summary>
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

    /// <summary>Treats focus as a return to the game, because desktop windows are not paused.</summary>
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
        // Only developers may set the text, because a link could otherwise make the game say anything.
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
