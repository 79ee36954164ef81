/*
 * Takes an invited player from a followed link to the collected rewards. SetReferralCodeReceived
 * holds the code in memory and in the preferences, and ServiceUpdate sends it when player, name
 * and bundles are ready. OnLinkReferralFinished then moves to InviteRedeemed or
 * InviteCodeRejected, or leaves the saved code in place after a failed request. InitializeState
 * starts this afresh, restoring a saved code and asking the server for an invitation it already
 * knows. Changes to the invitee data are announced through InviteeStateChanged.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Rewards for a player who was invited by a friend. The code from the friend's link is stored until the player has a
/// name, then sent to the server.
/// </summary>
public sealed class InviteeManager : InviteAFriendManager<InviteeManager>
{
    /// <summary>
    /// These keys name entries on the device; after a rename, a code saved under the old key would
    /// not be found.
    /// </summary>
    public static readonly string kReferralCodeReceivedKey = "ReferralCodeReceived";
    public static readonly string kInviterNameKey = "InviterName";
    public static readonly string kInviterMementoIdKey = "InviterMementoId";

    /// <summary>Bundles of the screens that show invitation rewards.</summary>
    internal static readonly string[] RequiredBundles =
        [ScenePaths.kFriendInviteeScreen.bundle!, "bundle_invite_a_friend_invitee", "bundle_name_entry"];

    /// <summary>
    /// A name over the limit is cut, while a code over its limit is refused.
    /// </summary>
    private const int LongestName = 16;
    private const int LongestCode = 16;
    private const int LoadPriority = 5_000_000;

    /// <summary>
    /// Created in InitializeState, so Initialize must run before a code is sent or a reward
    /// collected.
    /// </summary>
    private InviteAFriendHttpController m_InviteAFriendHttpController = null!;
    private string m_InviteCode = "";

    public delegate void CollectInstallRewardDelegate(
        ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful);

    public delegate void CollectMilestoneRewardDelegate(
        ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful);

    /// <summary>Raised only on success.</summary>
    public event CollectInstallRewardDelegate? OnCollectInstallReward;

    /// <summary>
    /// Raised on success, after the reward has been marked as claimed.
    /// </summary>
    public event CollectMilestoneRewardDelegate? OnCollectMilestoneReward;

    public enum InviteReceivedState
    {
        InviteNotReceived = 0,
        ReferralCodeReceived = 1,

        /// <summary>The player is choosing a name.</summary>
        WaitingForUsernameEntry = 2,
        /// <summary>
        /// ServiceUpdate ignores this state, so the code is not sent twice. A failed request leaves
        /// the state here until InitializeState runs again.
        /// </summary>
        LinkRequestSent = 3,
        /// <summary>
        /// The server answered without invitee data. The code is forgotten, and new links are
        /// ignored until the state is reset.
        /// </summary>
        InviteCodeRejected = 4,
        InviteRedeemed = 5,
    }

    public InviteReceivedState InviteState { get; private set; }

    /// <summary>Null when the player was not invited.</summary>
    public InviteeData? InviteeData { get; private set; }

    /// <summary>Name from the link; empty without one.</summary>
    public string InviterName { get; private set; } = "";

    /// <summary>Keepsake shown beside the friend's name, or 0.</summary>
    public int InviterMementoId { get; private set; }

    /// <summary>True while a reward is being requested.</summary>
    public bool IsCollecting { get; private set; }

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public override void Initialize()
    {
        base.Initialize();
        InitializeState();
    }

    public override void Destroy()
    {
        // The config controller may already be gone here, and asking for it must not be assumed to
        // succeed.
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= OnConfigLoaded;
        base.Destroy();
    }

    /// <summary>Sends the code once the player has a name and the reward can be shown.</summary>
    public override void ServiceUpdate()
    {
        if (InviteState is not (InviteReceivedState.ReferralCodeReceived or InviteReceivedState.WaitingForUsernameEntry)
            || !SessionManager.Instance.IsLoggedIn || PlayerDataController.Instance.Player is null
            || NameEntryModal.IsNameMissing())
            return;
        // The state is left unchanged while bundles are missing, so the next update checks again
        // and the code goes out once they are open.
        if (!AssetBundleUtils.AreAllOpened(RequiredBundles))
        {
            AssetBundleUtils.OpenIfRequired(RequiredBundles, LoadPriority);
            return;
        }
        // Set before sending, so that the next update does not send the code again.
        InviteState = InviteReceivedState.LinkRequestSent;
        m_InviteAFriendHttpController.SendLinkReferralRequest(m_InviteCode);
    }

    /// <summary>Stores the data of a followed link. Only the first one counts.</summary>
    /// <param name="mementoId">Friend's keepsake, or 0.</param>
    public void SetReferralCodeReceived(string referralCode, string inviterName, int mementoId)
    {
        // A code of 16 ASCII letters or digits passes; one of 17, or one with a hyphen, is ignored
        // without a message.
        if (InviteState != InviteReceivedState.InviteNotReceived
            || referralCode.Length is 0 or > LongestCode || !referralCode.All(char.IsAsciiLetterOrDigit))
            return;
        // A name of 20 characters keeps its first 16.
        inviterName = inviterName.Length > LongestName ? inviterName[..LongestName] : inviterName;
        Hold(referralCode, inviterName, mementoId);
        // Saved so that the code survives a restart before it is sent; InitializeState reads these
        // entries back.
        Runtime.Preferences.SetText(kReferralCodeReceivedKey, referralCode);
        Runtime.Preferences.SetText(kInviterNameKey, inviterName);
        Runtime.Preferences.SetInteger(kInviterMementoIdKey, mementoId);
    }

    public void OnInviteeEnterNameModalDisplayed()
    {
        // ServiceUpdate treats both states alike, so this does not hold the code back; the missing
        // name does.
        if (InviteState == InviteReceivedState.ReferralCodeReceived)
            InviteState = InviteReceivedState.WaitingForUsernameEntry;
    }

    public void CollectInstallReward() => Collect(InviteAFriendHttpController.InviteeRewardType.install);

    public void CollectMilestoneReward() => Collect(InviteAFriendHttpController.InviteeRewardType.milestone);

    /// <summary>Returns true while there are rewards to earn or collect.</summary>
    public bool GetIsAnActiveInvitee() =>
        InviteeData is { InstallRewardClaimed: false } or { MilestoneRewardClaimed: false } && !GetIsCampaignExpired();

    /// <summary>
    /// False without invitee data. The campaign still runs at the exact moment of ExpiresAt.
    /// </summary>
    public bool GetIsCampaignExpired() => InviteeData is { } data && data.ExpiresAt < Now;

    /// <summary>Returns true when the player has the stars for a reward.</summary>
    public bool ShouldAutoShowInviteeScreenForRewardClaim() =>
        PlayerDataController.Instance.Player is not null
        && GetIsAnActiveInvitee()
        && InviteeData is { MilestoneRewardClaimed: false } data
        && PlayerDataController.Instance.GetTotalStarsEarned() >= data.MilestoneTarget;

    private static void ForgetCode()
    {
        Runtime.Preferences.Delete(kReferralCodeReceivedKey);
        Runtime.Preferences.Delete(kInviterNameKey);
        Runtime.Preferences.Delete(kInviterMementoIdKey);
    }

    private static void ShowFailure() => MapContentQueue.TryEnqueue(
        new MapQContent_GenericAction(ContentType.InviteeInviteFailed, static () =>
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "InvitAFriendLinkFailed:Title", "InvitAFriendLinkFailed:Body", "InvitAFriendLinkFailed:Button");
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
        }),
        addToFront: true);

    /// <summary>
    /// Changes memory alone, since InitializeState calls it with values it has just read from the
    /// preferences.
    /// </summary>
    private void Hold(string referralCode, string inviterName, int mementoId) =>
        (InviteState, m_InviteCode, InviterName, InviterMementoId) =
        (InviteReceivedState.ReferralCodeReceived, referralCode, inviterName, mementoId);

    private void Collect(InviteAFriendHttpController.InviteeRewardType type)
    {
        // Stays true until OnCollectRewardFinished, which clears it after a failure too.
        IsCollecting = true;
        m_InviteAFriendHttpController.CollectInviteeReward(type);
    }

    /// <summary>
    /// Runs from Initialize, and again from OnConfigLoaded after ForgetPlayer.
    /// </summary>
    private void InitializeState()
    {
        // Another player may have logged in, with an invitation of their own.
        (InviteState, InviteeData, IsCollecting) = (InviteReceivedState.InviteNotReceived, null, false);
        m_InviteAFriendHttpController = new InviteAFriendHttpController(
            collectReward: OnCollectRewardFinished,
            linkReferral: OnLinkReferralFinished,
            getInvitee: OnGetInviteeRequestFinished);
        // The answer comes through OnGetInviteeRequestFinished. If it carries data, Redeem
        // replaces the state restored below and deletes the saved code.
        if (SessionManager.Instance.IsLoggedIn && PlayerDataController.Instance.Player is { } player)
            m_InviteAFriendHttpController.GetInvitee(player.Id);
        var saved = Runtime.Preferences;
        if (saved.GetText(kReferralCodeReceivedKey) is { Length: > 0 } code)
            Hold(code, saved.GetText(kInviterNameKey), saved.GetInteger(kInviterMementoIdKey, 1));
    }

    public override void ForgetPlayer()
    {
        // Removed before it is added, so repeated calls leave one subscription. The state itself
        // is reset when the config next loads.
        StaticConfigController.Instance.OnLoaded -= OnConfigLoaded;
        StaticConfigController.Instance.OnLoaded += OnConfigLoaded;
    }

    private void OnConfigLoaded()
    {
        // One load is enough; without this, later config loads would reset the invitation again.
        StaticConfigController.Instance.OnLoaded -= OnConfigLoaded;
        InitializeState();
    }

    private void OnLinkReferralFinished(bool successful, LinkReferralResponse? response)
    {
        // Data decides first. Without it, a successful answer means that the code was refused,
        // while a failed request keeps the saved code.
        if (response?.InviteeData is { } data)
        {
            Redeem(data);
            InviteeStateChanged.Post();
            // Keeps the screen from being queued twice.
            if (!MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.FriendInviteeScreen))
                MapContentQueue.TryEnqueue(new MapQContent_FriendInviteeScreen());
            return;
        }
        // After a failure, the code is sent again at the next start.
        if (successful)
        {
            (InviteState, m_InviteCode) = (InviteReceivedState.InviteCodeRejected, "");
            ForgetCode();
        }
        ShowFailure();
    }

    private void OnGetInviteeRequestFinished(bool successful, InviteeData? data)
    {
        if (!successful)
            return;
        // A success without data clears just InviteeData. InviteState stays, so a restored code
        // can still be sent.
        if (data is not null)
            Redeem(data);
        else
            InviteeData = null;
        InviteeStateChanged.Post();
    }

    private void Redeem(InviteeData data)
    {
        (InviteState, InviteeData, m_InviteCode) = (InviteReceivedState.InviteRedeemed, data, "");
        // The server now knows the invitation, so the saved code must not be restored and sent
        // again.
        ForgetCode();
    }

    private void OnCollectRewardFinished(
        HttpRequest request, ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful)
    {
        // Cleared before the checks below, so that a failure does not leave the flag set.
        IsCollecting = false;
        // Both reward types arrive here, and the request tells which one was collected.
        // InitializeState may have cleared the data while the request was under way.
        if (!successful || request is not CollectInviteeRewardRequest { RewardType: var type } || InviteeData is null)
            return;
        if (type == InviteAFriendHttpController.InviteeRewardType.milestone)
        {
            // Marked before the event, so listeners that query this manager already see the reward
            // as claimed.
            InviteeData.MarkMilestoneRewardClaimed();
            InvokeUtils.ProtectedInvoke(() => OnCollectMilestoneReward?.Invoke(rewards, activeTotems, true));
        }
        else
        {
            InviteeData.MarkInstallRewardClaimed();
            InvokeUtils.ProtectedInvoke(() => OnCollectInstallReward?.Invoke(rewards, activeTotems, true));
        }
        InviteeStateChanged.Post();
    }
}
