/*
 * Connects the game to a customer support service: it logs the player in, asks for the unread
 * count and opens the help pages. Initialize fetches the service; while there is none, queries,
 * logins and help pages do nothing. A count request blocks further ones until
 * UpdateNotificationCount handles the answer or the time limit passes. Before a help page opens,
 * MakeOptions sends current data about the player to the service.
 */
using System.Globalization;
using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Opens the help and tracks the number of unread support messages.</summary>
public sealed class HelpshiftManager : Component
{
    /// <summary>Page about a player; the player id is appended.</summary>
    public const string kCsUrl = $"http://{ServerAddress.Host}/support?q=";

    private const string Unavailable = "<unavailable>";

    /// <summary>Seconds after which an unanswered query is abandoned.</summary>
    private const double MaxQueryTime = 30;

    /// <summary>Lower limits of the spending tiers, in cents.</summary>
    private static readonly int[] s_Tiers = [1, 5000, 10_000, 50_000, 200_000, 1_000_000, 2_500_000, 5_000_000];

    /// <summary>
    /// Null before Initialize, and after it if no service is available.
    /// </summary>
    private ICustomerSupport? m_Helpshift;
    private string? m_PlayerId;
    /// <summary>
    /// Set only when a login was really sent, so that Logout is not called without one.
    /// </summary>
    private bool m_LoggedIn;

    /// <summary>Real time until which no other query is sent; 0 when none is running.</summary>
    private double m_QueryEnd;

    public event Action<int>? OnNotificationCountUpdated;

    public static HelpshiftManager Instance => Survivor.Get<HelpshiftManager>();

    public static bool InstanceExists => Survivor.GetOrNull<HelpshiftManager>() != null;

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        m_Helpshift = VudUDI.Instance.VeskaCustomerSupport;
        // Subscribed before the first request, so that its answer is not missed. A second call of
        // Initialize would handle each answer twice.
        if (m_Helpshift is not null)
            m_Helpshift.QueryNotificationCountEventReceived += UpdateNotificationCount;
        RequestUnreadMessageCount();
    }

    /// <summary>Ignored while another query is running.</summary>
    public void RequestUnreadMessageCount()
    {
        var now = Runtime.Clock.RealTime;
        // A query sent at second 100 blocks others until 130. One at 110 is ignored, one at 130
        // goes out.
        if (m_Helpshift is null || now < m_QueryEnd)
            return;
        // Set before the query is sent, as an immediate answer resets it to 0 and that must
        // remain.
        m_QueryEnd = now + MaxQueryTime;
        m_Helpshift.QueryNotificationCount();
    }

    /// <summary>Handles the response. Keeps the last count after an error.</summary>
    public void UpdateNotificationCount(QueryNotificationCountEvent? answer)
    {
        if (m_Helpshift is null)
            return;
        // A null answer fails this test just like one with an error, so subscribers hear of
        // neither.
        if (answer is { Error: null })
            DidReceiveUnreadMessagesCount(answer.Count);
        // Also done after an error, so the next request need not wait for the time limit.
        m_QueryEnd = 0;
    }

    public void DidReceiveUnreadMessagesCount(long count) =>
        InvokeUtils.ProtectedInvoke(OnNotificationCountUpdated, unchecked((int)count));

    /// <summary>Called after each login.</summary>
    public void SetPlayerId(string? id)
    {
        // Repeated logins of the same player leave the support session as it is.
        if (id == m_PlayerId)
            return;
        // The previous player's session ends before the id changes. If the new id is null or
        // empty, Login returns early and nobody is logged in.
        if (m_LoggedIn)
            Logout();
        m_PlayerId = id;
        Login();
    }

    /// <summary>Does nothing, as the help desk sends no push messages.</summary>
    public void RegisterDeviceToken(string registrationId) { }

    /// <param name="article">Ignored: the list of all questions opens.</param>
    public void ShowFaq(string article) => m_Helpshift?.ShowFAQs(MakeOptions(m_Helpshift));

    public void ShowConversation() => m_Helpshift?.ShowConversation(MakeOptions(m_Helpshift));

    private void Login()
    {
        if (m_Helpshift is null || string.IsNullOrEmpty(m_PlayerId))
            return;
        m_Helpshift.Login(new UserInfo(m_PlayerId, "", "", ""));
        m_LoggedIn = true;
    }

    private void Logout()
    {
        m_Helpshift?.Logout();
        m_LoggedIn = false;
    }

    /// <summary>
    /// The metadata also serves as the options of the page, with the e-mail requirement added.
    /// </summary>
    private Dictionary<string, object?> MakeOptions(ICustomerSupport support)
    {
        var options = SendMetadata(support);
        options["requireEmail"] = "yes";
        return options;
    }

    /// <summary>
    /// Sends the metadata and tags to the service and returns the same metadata for the options.
    /// Without a player, the balances are 0 and the name is reported as unavailable.
    /// </summary>
    private Dictionary<string, object?> SendMetadata(ICustomerSupport support)
    {
        var player = PlayerDataController.InstanceOrNull?.Player;
        var spent = player?.Ltv ?? 0;
        // Fractions of a cent are dropped: 0.009 gives 0 cents and counts as unpaid.
        var cents = (int)(spent * 100);
        // The portal address ends with the part of the player id after the first comma: "ab,12"
        // gives "12". Without a comma, IndexOf returns -1 and the whole id is used; a null id adds
        // nothing.
        var metadata = new Dictionary<string, object?>
        {
            ["config"] = LocalDevSettingsController.GetCurrentAssetBundleVersion(),
            ["store"] = "google",
            ["player_id"] = string.IsNullOrEmpty(m_PlayerId) ? Unavailable : m_PlayerId,
            ["username"] = string.IsNullOrEmpty(player?.UserName) ? Unavailable : player.UserName,
            ["usertype"] = cents >= 1 ? "paid" : "unpaid",
            ["ltv"] = spent.ToString("F2", CultureInfo.InvariantCulture),
            ["analytics_id"] = VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId(),
            ["hcBal"] = player is null ? 0 : PlayerDataUtils.GetOwnedCurrencyAmount(StaticConfig.CurrencyType.kGold),
            ["scBal"] = player is null ? 0 : PlayerDataUtils.GetOwnedCurrencyAmount(StaticConfig.CurrencyType.kCoins),
            ["energyBal"] = player is null
                ? 0
                : PlayerDataController.Instance.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: true),
            ["cs_portal"] = kCsUrl + m_PlayerId?[(m_PlayerId.IndexOf(',') + 1)..],
        };

        var tags = new List<object> { "google", Runtime.Facts.ProductName };
        // Days counts whole days, so a session started 23 hours after the account was created gets
        // the tag, and one after 24 hours does not.
        if (player is not null && (SessionManager.Instance.StartedAt - player.CreatedAt).Days < 1)
            tags.Add("isFirstDayOfPlaying");
        // The tier is the number of limits reached: 6000 cents reach 1 and 5000, which gives
        // "tier2". Nothing spent gives "tier0", and the highest is "tier8".
        tags.Add($"tier{s_Tiers.Count(tier => cents >= tier)}");
        support.SetMetadata(metadata, tags, null);
        return metadata;
    }
}
