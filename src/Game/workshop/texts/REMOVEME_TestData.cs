/*
 * Holds a fixed table of sample popup and HUD placements, built during static initialisation. Make
 * creates the popups and MakeHudItem the HUD entries, so that each row states only what differs.
 * Popup rows use the same number for id and priority, while HUD rows have ids from 1000 up and
 * small priorities that repeat. Field order matters, because the table reads the trigger arrays
 * while it is being built.
 */
namespace Marrowick.Game;

/// <summary>Test placements for the town's popup queue. Used only by the scene that lists them.</summary>
public static class REMOVEME_TestData
{
    /// <summary>
    /// Static fields are initialised from top to bottom, so both trigger arrays must stay above
    /// placements. Below it, they would still be null when Make receives them.
    /// </summary>
    private static readonly PlacementTriggerType[] s_OnEntering = [PlacementTriggerType.EnterMap];
    /// <summary>
    /// The same array object is passed for many placements, and readonly protects only the field.
    /// Changing an element could therefore show up in several placements.
    /// </summary>
    private static readonly PlacementTriggerType[] s_AtAnyTime = [PlacementTriggerType.EnterMap, PlacementTriggerType.MapIdle];

    /// <summary>
    /// Ids are not unique: 7 and 15 occur in both nip and vve rows, so tell rows apart by name. The
    /// rows are not in priority order either, so code that needs that order has to sort them.
    /// </summary>
    public static readonly Placement[] placements =
    [
        Make("system_modal", ContentType.SystemModal, 1, s_OnEntering, 1),
        Make("amazon_moments_redeem_reminder", ContentType.AmazonMomentsRedeemReminder, 2, s_AtAnyTime, 2),
        Make("ltq_leaderboard_claim", ContentType.LTEventLeaderboardClaimModal, 3, s_AtAnyTime, 3),
        Make("show_claimable_vovadaz_dig", ContentType.ShowVovadazDig, 4, s_OnEntering, 4),
        Make("weekly_delivery", ContentType.WeeklyDeliveryModal, 5, s_AtAnyTime, 5),
        Make("auto_show_priority_offer", ContentType.AutoShowPriorityOffer, 6, s_AtAnyTime, 6),
        Make("nip_intro_modal", ContentType.NIPIntroModal, 7, s_AtAnyTime, 7),
        Make("ltq_intro_modal", ContentType.LTQuestIntroModal, 8, s_AtAnyTime, 8),
        Make("vip_intro_modal", ContentType.VIPEventIntroModal, 9, s_AtAnyTime, 9),
        Make("secret_menu_preview_modal", ContentType.SecretMenuPreviewModal, 10, s_AtAnyTime, 10),
        Make("daily_drip_modal", ContentType.DailyDripModal, 11, s_AtAnyTime, 11),
        Make("invitee_name_entry_modal", ContentType.InviteeNameEntryModal, 12, s_AtAnyTime, 12),
        Make("friend_invitee_screen", ContentType.FriendInviteeScreen, 13, s_OnEntering, 13),
        Make("totem_modal", ContentType.TotemModal, 14, s_AtAnyTime, 14),
        Make("nip_outro_modal", ContentType.NIPOutroModal, 15, s_AtAnyTime, 15),
        Make("pack_n_save_start_modal", ContentType.PackAndSaveStartModal, 16, s_AtAnyTime, 16),
        Make("facebook_login_reminder", ContentType.FacebookLoginReminder, 17, s_OnEntering, 17),
        Make("swrve_modals", ContentType.MarketingModals, 18, s_OnEntering, 18),
        Make("contactibility_email_modal", ContentType.ContactibilityEmailModal, 19, s_OnEntering, 19),
        Make("push_notification_modal", ContentType.PushNotificationModal, 20, s_OnEntering, 20),
        MakeHudItem("hud_nip1", 1000, 1),
        MakeHudItem("hud_cooking1", 1001, 1),
        MakeHudItem("hud_nip2", 1002, 1),
        MakeHudItem("hud_secret_menu", 1003, 0),
        MakeHudItem("hud_episode_levels", 1004, 1),
        MakeHudItem("hud_vip_levels", 1005, 2),
        MakeHudItem("hud_pack_n_save", 2000, 1),
        MakeHudItem("hud_invitee_button", 2001, 1),
        MakeHudItem("hud_store_package_default", 2002, 1),
        MakeHudItem("hud_daily_drip_button", 2003, 1),
        MakeHudItem("hud_brisko_delight_button", 2004, 1),
        Make("vve_outro_modal", ContentType.VVEOutroModal, 15, s_AtAnyTime, 15),
        // Uses the outro window too.
        Make("vve_intro_modal", ContentType.VVEOutroModal, 7, s_AtAnyTime, 7),
        Make("vve_coming_soon_modal", ContentType.VVEComingSoonModal, 7, s_AtAnyTime, 7),
    ];

    public static readonly PlacementLimit[] placementLimits = [new(1, "test_limit", 0, -1, -1)];

    /// <summary>
    /// The parameters are in a different order from Placement's constructor, which takes the type
    /// and id before the name.
    /// </summary>
    private static Placement Make(
        string name, ContentType type, int id, PlacementTriggerType[] triggers, int priority) =>
        new(type, id, name, triggers, [1], false, priority, default, default, 0, "");

    /// <summary>
    /// Passes empty lists where Make passes the triggers and [1], so a HUD entry has no trigger.
    /// </summary>
    private static Placement MakeHudItem(string name, int id, int priority) =>
        new(ContentType.HudItem, id, name, [], [], false, priority, default, default, 0, "");
}
