/*
 * Maps the command of a link to the method that carries it out. The constants hold the command
 * texts, and s_Handlers pairs each with a handler that takes the parsed link and an optional
 * completion callback. A new command needs both a constant and an entry in the table. The returned
 * bool and the callback are separate signals: a handler can return true while its navigation is
 * still running, and the callback then brings the outcome.
 */
namespace Marrowick.Game;

/// <remarks>Commands of links: the first segment of the path, case-insensitive.</remarks>
public sealed partial class DeepLinkManager
{
    /// <summary>
    /// Links carry this text, so changing a value breaks links that use the old one.
    /// </summary>
    public const string kUrlPath_MapScene = "map";
    public const string kUrlPath_QuestsModal = "quests";
    /// <summary>
    /// The tab parameter picks characters or events; another value, or none, gives the quests.
    /// </summary>
    public const string kUrlPath_TodoList = "todolist";
    public const string kUrlPath_InviterScreen = "inviter_screen";
    /// <summary>
    /// Reads mapcategory, mapgroup and mapitem; the item is looked up inside the group that
    /// mapgroup names.
    /// </summary>
    public const string kUrlPath_MapCatalog = "mapcatalog";
    public const string kUrlPath_Offerwall = "offerwall";
    public const string kUrlPath_GetFree = "getfree";
    public const string kUrlPath_Helpshift = "help";
    public const string kUrlPath_Cheats = "cheats";
    public const string kUrlPath_Username = "username";
    public const string kUrlPath_EnableNotifications = "enablenotifications";
    public const string kUrlPath_AppStore = "appstore";
    public const string kUrlPath_RateUs = "rateus";
    public const string kUrlPath_LogEvent = "logevent";
    /// <summary>
    /// Reads venue, chapter and level. For example, venue=3 with no chapter opens the chapter menu
    /// with venue 3 selected.
    /// </summary>
    public const string kUrlPath_Play = "play";
    /// <summary>
    /// A venue above 0 opens the venue store; without a venue the global store opens and receives
    /// scrollTo.
    /// </summary>
    public const string kUrlPath_Store = "store";
    public const string kUrlPath_IAPModal = "iap_modal";
    public const string kUrlPath_TownHall = "townhall";
    public const string kUrlPath_Avatar = "avatar";
    public const string kUrlPath_Community = "community";
    public const string kUrlPath_Settings = "settings";
    public const string kUrlPath_ValidateEmail = "validate_email";
    public const string kUrlPath_EmailSignup = "email_signup";
    public const string kUrlPath_ReceiveFriendInvite = "receive_friend_invite";
    public const string kUrlPath_DebugGenerateInvite = "debug_generate_invite";
    public const string kUrlPath_DebugLinkPlayer = "debug_link_player";
    /// <summary>
    /// Shares its handler with the vve command below; both find the event by the id parameter.
    /// </summary>
    public const string kUrlPath_NIPEventLevelSelect = "nip_event_level_select";
    public const string kUrlPath_VVEEventLevelSelect = "vve_event_level_select";
    public const string kUrlPath_NIPEventVenueStore = "nip_event_venue_store";
    public const string kUrlPath_VVEEventVenueStore = "vve_event_venue_store";
    public const string kUrlPath_RedeemCode = "redeem";
    public const string kUrlPath_RedeemAmazonMoments = "redeem_amazon_moments";
    public const string kUrlPath_CompleteQuest = "complete_quest";
    public const string kUrlPath_EpisodeLevelSelect = "episode_level_select";
    public const string kUrlPath_TrackInstall = "track_install";
    public const string kUrlPath_Inbox = "inbox";
    /// <summary>
    /// Reads venue_id, not venue as play and store do.
    /// </summary>
    public const string kUrlPath_VenueContentTeaser = "venue_content_teaser";
    public const string kUrlPath_ShowIDFAConsent = "show_idfa_consent";
    public const string kUrlPath_SweepstakesModal = "sweepstakes_modal";
    public const string kUrlPath_SecretMenu = "secret_menu";
    public const string kUrlPath_Collection = "collection";

    /// <summary>
    /// Keys are compared exactly and are lower-case, so a command must be lower-cased before the
    /// lookup: "Map" would not find "map". Entries are set by index, so a repeated key silently
    /// replaces the earlier handler instead of throwing.
    /// </summary>
    private static readonly Dictionary<string, Func<ParsedUrl, Action<bool>?, bool>> s_Handlers = new()
    {
        [kUrlPath_MapScene] = HandleDeepLink_MapScene,
        [kUrlPath_QuestsModal] = HandleDeepLink_QuestsModal,
        [kUrlPath_TodoList] = HandleDeepLink_TodoList,
        [kUrlPath_InviterScreen] = HandleDeepLink_InviterScreen,
        [kUrlPath_MapCatalog] = HandleDeepLink_MapCatalog,
        [kUrlPath_Offerwall] = HandleDeepLink_OfferWall,
        [kUrlPath_GetFree] = HandleDeepLink_GetFree,
        [kUrlPath_Helpshift] = HandleDeepLink_Helpshift,
        [kUrlPath_Cheats] = HandleDeepLink_Cheats,
        [kUrlPath_Username] = HandleDeepLink_Username,
        [kUrlPath_EnableNotifications] = HandleDeepLink_EnableNotifications,
        [kUrlPath_AppStore] = HandleDeepLink_AppStore,
        [kUrlPath_RateUs] = HandleDeepLink_RateUs,
        [kUrlPath_LogEvent] = HandleDeepLink_LogEvent,
        [kUrlPath_Play] = HandleDeepLink_Play,
        [kUrlPath_Store] = HandleDeepLink_Store,
        [kUrlPath_IAPModal] = HandleDeepLink_IAPModal,
        [kUrlPath_TownHall] = HandleDeepLink_TownHall,
        [kUrlPath_Avatar] = HandleDeepLink_Avatar,
        [kUrlPath_Community] = HandleDeepLink_Community,
        [kUrlPath_Settings] = HandleDeepLink_Settings,
        [kUrlPath_ValidateEmail] = HandleDeepLink_ValidateEmail,
        [kUrlPath_EmailSignup] = HandleDeepLink_EmailSignup,
        [kUrlPath_ReceiveFriendInvite] = HandleDeepLink_ReceiveFriendInvite,
        [kUrlPath_DebugGenerateInvite] = HandleDeepLink_DebugGenerateInvite,
        [kUrlPath_DebugLinkPlayer] = HandleDeepLink_DebugLinkPlayer,
        [kUrlPath_NIPEventLevelSelect] = HandleDeepLink_LTEventLevelSelect,
        [kUrlPath_VVEEventLevelSelect] = HandleDeepLink_LTEventLevelSelect,
        [kUrlPath_NIPEventVenueStore] = HandleDeepLink_LTEventVenueStore,
        [kUrlPath_VVEEventVenueStore] = HandleDeepLink_LTEventVenueStore,
        [kUrlPath_RedeemCode] = HandleDeepLink_RedeemCode,
        [kUrlPath_RedeemAmazonMoments] = HandleDeepLink_RedeemAmazonMoments,
        [kUrlPath_CompleteQuest] = HandleDeepLink_CompleteQuest,
        [kUrlPath_EpisodeLevelSelect] = HandleDeepLink_EpisodeLevelSelect,
        [kUrlPath_TrackInstall] = HandleDeepLink_TrackInstall,
        [kUrlPath_Inbox] = HandleDeepLink_Inbox,
        [kUrlPath_VenueContentTeaser] = HandleDeepLink_VenueContentTeaser,
        [kUrlPath_ShowIDFAConsent] = HandleDeepLink_ShowIDFAConsent,
        [kUrlPath_SweepstakesModal] = HandleDeepLink_SweepstakesModal,
        [kUrlPath_SecretMenu] = HandleDeepLink_SecretMenu,
        [kUrlPath_Collection] = HandleDeepLink_Collection,
    };
}
