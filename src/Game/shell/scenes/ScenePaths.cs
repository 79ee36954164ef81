/*
 * Gives callers shared AssetPath values to pass to SceneManager, so that they needn't spell scene
 * and bundle names themselves. The fields are filled once, when the type is initialized, and none
 * depends on another, so their order is free. A request carries the path through the steps of
 * SceneManager: the bundle and name decide what is loaded, and the name alone goes to the
 * tutorials. Whether a scene becomes a base scene or lies above others depends on the request, not
 * on words such as Modal or Menu in a field name. SceneManager itself also reads a few of these
 * fields to clear the stack and to tell visits from longer journeys.
 */
namespace Marrowick.Game;

/// <summary>Paths of the screens. Tutorials refer to them by scene name.</summary>
public static class ScenePaths
{
    /// <summary>
    /// The paths in this first group give a scene name without a bundle. No path is checked here,
    /// so a misspelled name shows only when the scene is requested: SceneManager.Load logs it and
    /// the request fails. A failed push leaves the scenes below in place, while a change that has
    /// already cleared the stack goes to GameScenes.First.
    /// </summary>
    public static readonly AssetPath kAvatarPurchaseOutfitModal = new("AvatarOutfitPurchaseScreen");
    /// <summary>
    /// Two callers may want a message at the same time. LoadScene refuses the second push while
    /// this scene is loaded, unless the request has allowDuplicateScenes set, so that caller must
    /// handle the failure.
    /// </summary>
    public static readonly AssetPath kGenericMessageModal = new("GenericMessage");
    /// <summary>
    /// A different scene from GenericMessage above and from GenericSystemModal, which has a bundle
    /// of its own. Each has its own path, so one of them being loaded does not make a request for
    /// another a duplicate.
    /// </summary>
    public static readonly AssetPath kSystemGenericMessageModal = new("SystemGenericMessage");
    public static readonly AssetPath kGenericConfirmationModal = new("GenericConfirmation");
    public static readonly AssetPath kMain = new("Main");
    public static readonly AssetPath kTestMain = new("TestMain");
    /// <summary>
    /// Has no bundle in its path, unlike the store screens further down, which name
    /// bundle_store_scenes.
    /// </summary>
    public static readonly AssetPath kStoreCommonElements = new("StoreCommonElements");
    public static readonly AssetPath kSavefileConflictModal = new("SavefileConflict");
    public static readonly AssetPath kLinkDevice = new("LinkDevice");
    public static readonly AssetPath kTutorialCheats = new("TutorialCheats");
    public static readonly AssetPath kCheatsMenu = new("Cheats");
    public static readonly AssetPath kDevSettingsMenu = new("LocalDevSettings");
    public static readonly AssetPath kResponseSnapshotsMenu = new("ResponseSnapshotsSettings");
    public static readonly AssetPath kTestEnvironmentMenu = new("TestServerEnvironment");
    public static readonly AssetPath kCharacterCheats = new("CharacterCheats");
    public static readonly AssetPath kForcedRestart = new("ForcedRestart");
    /// <summary>
    /// SceneManager.ClearStack loads this in Single mode to remove the old scenes before the next
    /// one. That happens before OpenBundles runs, so the scene must be loadable without the bundles
    /// which that step opens. If it fails to load, hasClearedStack stays false and ReturnToStart
    /// loads nothing, because the old stack was not replaced. OnLoadStarted is not raised for it,
    /// since the state is Cleanup then.
    /// </summary>
    public static readonly AssetPath kCleanup = new("Cleanup");
    public static readonly AssetPath kSwrveDashboard = new("SwrveDashboard");
    public static readonly AssetPath kSocialTeamCheatsModal = new("SocialTeamCheatsModal");
    public static readonly AssetPath kAudioOptions = new("AudioOptions");
    public static readonly AssetPath kReader = new("Reader");

    /// <summary>
    /// With two arguments the bundle comes first and the scene second. Both are string literals, so
    /// swapping them still compiles and fails only on loading. JourneyTo compares this whole path
    /// and treats a change to it as a visit, so the way back to kMap counts as a return. Pushed
    /// instead, the scene never reaches JourneyTo, and its objects tagged MainCamera are destroyed.
    /// </summary>
    public static readonly AssetPath kAvatarUIModal = new("bundle_avatar_scenes", "AvatarUI");

    /// <summary>
    /// Tutorials and logs get the scene name PooledChapterMenu, which can't be guessed from the
    /// field name.
    /// </summary>
    public static readonly AssetPath kChapterMenu = new("bundle_level_scenes", "PooledChapterMenu");
    /// <summary>
    /// Other kinds of level have their own intro scenes in other bundles, such as VIPLevelIntro,
    /// EpisodeLevelIntro and CookingLevelIntro. A caller has to choose the matching path, because
    /// SceneManager does not replace one by another.
    /// </summary>
    public static readonly AssetPath kLevelIntro = new("bundle_level_scenes", "LevelIntro");
    public static readonly AssetPath kLevelOutro = new("bundle_level_scenes", "LevelOutro");
    public static readonly AssetPath kOutOfEnergyModal = new("bundle_level_scenes", "OutOfEnergyModal");
    public static readonly AssetPath kLevelQuitConfirm = new("bundle_level_scenes", "LevelQuitConfirm");

    /// <summary>
    /// The scene is CollectReward. The similar name CollectRewardModal belongs to
    /// kInviteFriendCollectRewardModal in another bundle, so a tutorial that names one does not
    /// mean the other.
    /// </summary>
    public static readonly AssetPath kCollectRewardModal = new("bundle_common_scenes", "CollectReward");
    public static readonly AssetPath kInsufficientHeartsModal = new("bundle_common_scenes", "InsufficientHearts");
    public static readonly AssetPath kSelectUsername = new("bundle_common_scenes", "SelectUsername");
    public static readonly AssetPath kConnectEmail = new("bundle_common_scenes", "ConnectEmail");
    public static readonly AssetPath kAdRewardModal = new("bundle_common_scenes", "AdRewardModal");

    public static readonly AssetPath kConversationModal = new("bundle_conversation_scenes", "ConversationModal");

    public static readonly AssetPath kGlobalStore = new("bundle_store_scenes", "GlobalStore");
    public static readonly AssetPath kInsufficientCurrencyStore =
        new("bundle_store_scenes", "InsufficientCurrencyStore");
    public static readonly AssetPath kPriorityOfferStore = new("bundle_store_scenes", "PriorityOfferStore");
    public static readonly AssetPath kVenueStore = new("bundle_store_scenes", "VenueStore");
    public static readonly AssetPath kAmazonMomentsInfoPopup = new("bundle_store_scenes", "AmazonMomentsInfoPopup");

    public static readonly AssetPath kInfiniteModeUnlocked =
        new("bundle_infinite_quick_play_scenes", "InfiniteModeUnlocked");
    public static readonly AssetPath kInfiniteQuickPlayLevelIntro =
        new("bundle_infinite_quick_play_scenes", "InfiniteQuickPlayLevelIntro");

    /// <summary>
    /// The town, and the only path for which ClearStack sets KeepsUnshown to false. JourneyTo gives
    /// Return for a change to it straight after a visit, and Farther after other scenes: from
    /// kCharacterLibrary it is Return, from kLevelIntro as base scene it is Farther. If the bottom
    /// scene already has the name Map, the result is Again. The wait for town content depends on
    /// whether a MapStreamingManager exists, not on this path.
    /// </summary>
    public static readonly AssetPath kMap = new("bundle_map_scene", "Map");

    /// <summary>
    /// Belongs to the map by name only. It has a different path from kMap, so SceneManager does not
    /// treat a change to it as a return to town.
    /// </summary>
    public static readonly AssetPath kMapGroupSelect = new("bundle_map_ui_groupselect_scene", "MapGroupSelect");

    public static readonly AssetPath kMapConstructionSpeedup =
        new("bundle_map_ui_construction_scene", "MapConstructionSpeedup");

    public static readonly AssetPath kProgressModal = new("bundle_progress_scenes", "ProgressModal");
    public static readonly AssetPath kSpendStarsModal = new("bundle_progress_scenes", "SpendStarsModal");
    public static readonly AssetPath kDailyGoalSwapModal = new("bundle_progress_scenes", "DailyGoalSwapModal");
    public static readonly AssetPath kQuestSkipModal = new("bundle_progress_scenes", "QuestSkipModal");
    /// <summary>
    /// An example of a field name that is longer than the scene name: pushing this path triggers
    /// PushScene with "RewardsInfo", so a tutorial that waits for "RewardsInfoModal" would not
    /// match that name.
    /// </summary>
    public static readonly AssetPath kRewardsInfoModal = new("bundle_progress_scenes", "RewardsInfo");
    public static readonly AssetPath kTaskCompleteModal = new("bundle_progress_scenes", "TaskCompleteModal");
    public static readonly AssetPath kNotEnoughStarsModal = new("bundle_progress_scenes", "NotEnoughStars");

    public static readonly AssetPath kSettingsMenu = new("bundle_settings_scenes", "SettingsMenu");
    public static readonly AssetPath kLegalMenu = new("bundle_settings_scenes", "LegalMenu");
    public static readonly AssetPath kGDPRAgeGateMenu = new("bundle_settings_scenes", "GDPRAgeGateMenu");
    /// <summary>
    /// The scene name has the singular, LanguageMenu.
    /// </summary>
    public static readonly AssetPath kLanguagesMenu = new("bundle_settings_scenes", "LanguageMenu");
    public static readonly AssetPath kAmazonMomentsModal = new("bundle_settings_scenes", "AmazonMomentsMenu");
    public static readonly AssetPath kHelp = new("bundle_settings_scenes", "Help");
    public static readonly AssetPath kConsentForm = new("bundle_settings_scenes", "ConsentForm");
    public static readonly AssetPath kAgeGateForm = new("bundle_settings_scenes", "AgeGateForm");
    public static readonly AssetPath kDeleteAccountModal = new("bundle_settings_scenes", "DeleteAccountModal");

    public static readonly AssetPath kInboxModal = new("bundle_inbox_scene", "InboxModal");

    public static readonly AssetPath kTownHall = new("bundle_town_hall_scene", "TownHallModal");

    public static readonly AssetPath kCreditsMenu = new("bundle_credits_ui_scene", "CreditsMenu");

    public static readonly AssetPath kTotemModal = new("bundle_totem_modal_scene", "TotemModal");

    public static readonly AssetPath kRewardedAdOffer = new("bundle_rewarded_ad_offer_scenes", "RewardedAdOffer");

    public static readonly AssetPath kNetworkInProgressModal = new("bundle_base", "NetworkInProgressModal");

    public static readonly AssetPath kRewardsModal = new("bundle_rewards_modal_scene", "RewardsModal");

    public static readonly AssetPath kGachaOddsModal = new("bundle_gacha_odds_modal_scene", "GachaOddsModal");

    public static readonly AssetPath kPigOpenModal = new("bundle_pig_open_scene", "PigOpenModal");

    /// <summary>
    /// The scene name starts with a small letter. Comparisons of names with ==, as in JourneyTo,
    /// are case-sensitive, so the spelling has to stay equal to that of the scene.
    /// </summary>
    public static readonly AssetPath kHowToPlayModal = new("bundle_how_to_play_scene", "howToPlay");

    public static readonly AssetPath kMysteryBoxModal =
        new("bundle_store_global_mystery_box_scenes", "MysteryBoxModal");

    public static readonly AssetPath kPayToContinueModal = new("bundle_pay_to_continue_scene", "PayToContinue");

    /// <summary>
    /// The bundle name is repeated in each entry of this group. Renaming the bundle means changing
    /// all of them, because an entry left behind would still ask for the old one.
    /// </summary>
    public static readonly AssetPath kEventInfoModal = new("bundle_nip_scenes", "EventInfoModal");
    public static readonly AssetPath kPPInfoModal = new("bundle_nip_scenes", "PPInfoModal");
    public static readonly AssetPath kStreakInfoModal = new("bundle_nip_scenes", "StreakInfoModal");
    public static readonly AssetPath kLeaderboardTierInfoModal = new("bundle_nip_scenes", "LeaderboardTierInfoModal");
    public static readonly AssetPath kNameEntryModal = new("bundle_nip_scenes", "NameEntryModal");
    public static readonly AssetPath kNameChangeModal = new("bundle_nip_scenes", "NameChangeModal");
    public static readonly AssetPath kIconSelectModal = new("bundle_nip_scenes", "IconSelectModal");
    public static readonly AssetPath kLeaderboardModal = new("bundle_nip_scenes", "LeaderboardModal");
    public static readonly AssetPath kNIPEventHomeModal = new("bundle_nip_scenes", "NIPEventHomeModal");
    /// <summary>
    /// Nothing here chooses between this scene and the one for NIP2. The caller picks the path
    /// before it makes the request.
    /// </summary>
    public static readonly AssetPath kNIPEventLevelSelectModal_NIP1 =
        new("bundle_nip_scenes", "NIPEventLevelSelectModal_NIP1");
    public static readonly AssetPath kNIPEventLevelSelectModal_NIP2 =
        new("bundle_nip_scenes", "NIPEventLevelSelectModal_NIP2");
    public static readonly AssetPath kNIPIntroOutroModal = new("bundle_nip_scenes", "NIPIntroOutroModal");
    public static readonly AssetPath kNotEnoughNIPCurrencyModal = new("bundle_nip_scenes", "NotEnoughNIPCurrencyModal");
    public static readonly AssetPath kNIPEventComingSoonModal = new("bundle_nip_scenes", "NIPEventComingSoonModal");

    public static readonly AssetPath kVVELeaderboardTierInfoModal =
        new("bundle_vve_scenes", "VVELeaderboardTierInfoModal");
    public static readonly AssetPath kVVELeaderboardModal = new("bundle_vve_scenes", "VVELeaderboardModal");
    public static readonly AssetPath kVVERewardModal = new("bundle_vve_scenes", "VVERewardModal");
    /// <summary>
    /// The scene name has the plural, VVEAllLevelsPlayedModal, and that is what tutorials and logs
    /// receive.
    /// </summary>
    public static readonly AssetPath kVVEAllLevelPlayedModal = new("bundle_vve_scenes", "VVEAllLevelsPlayedModal");
    public static readonly AssetPath kVVEEventLevelSelectModal = new("bundle_vve_scenes", "VVEEventLevelSelectModal");
    public static readonly AssetPath kVVEIntroOutroModal = new("bundle_vve_scenes", "VVEIntroOutroModal");
    public static readonly AssetPath kVVEComingSoonModal = new("bundle_vve_scenes", "VVEComingSoonModal");
    public static readonly AssetPath kVVENotEnoughProgressModal = new("bundle_vve_scenes", "VVENotEnoughProgressModal");
    public static readonly AssetPath kVVEUnlockLevelnModal = new("bundle_vve_scenes", "VVEUnlockLevelModal");

    /// <summary>
    /// A change to this path counts as a visit, as with kAvatarUIModal. Changing to it while it is
    /// already the bottom scene gives Again and leaves m_IsOnVisit true, so a later change to kMap
    /// is still a Return.
    /// </summary>
    public static readonly AssetPath kCharacterLibrary = new("bundle_new_character_library_scenes", "CharacterLibrary");

    public static readonly AssetPath kDailyLoginRewardsModal =
        new("bundle_daily_login_rewards_scene", "DailyLoginRewards");

    public static readonly AssetPath kNewItemModal = new("bundle_new_item_modal_scene", "NewItemModal");

    public static readonly AssetPath kMapCatalog = new("bundle_map_catalog_scenes", "MapCatalogModal");

    public static readonly AssetPath kCollectionPinataScene =
        new("bundle_collections_pinata_scene", "CollectionsPinataScene");

    public static readonly AssetPath kSuperHelperChefSkinPurchaseModal =
        new("bundle_superhelperchef_scenes", "SuperHelperChefSkinPurchaseModal");

    public static readonly AssetPath kFacebookReminderScene =
        new("bundle_facebook_reminder_modal_scene", "FacebookConnectReminder");

    public static readonly AssetPath kVIPInfoModal = new("bundle_vip_level_scenes", "VIPInfo");
    public static readonly AssetPath kVIPCompletedModal = new("bundle_vip_level_scenes", "VIPCompleted");
    public static readonly AssetPath kVIPExpiredModal = new("bundle_vip_level_scenes", "VIPExpired");
    public static readonly AssetPath kVIPLevelIntro = new("bundle_vip_level_scenes", "VIPLevelIntro");
    public static readonly AssetPath kVIPLockedModal = new("bundle_vip_level_scenes", "VIPLocked");
    public static readonly AssetPath kVIPIntroModal = new("bundle_vip_level_scenes", "VIPIntro");

    public static readonly AssetPath kPackAndSaveModal = new("bundle_pack_and_save_scene", "PackAndSaveModal");

    /// <summary>
    /// The scene name does not mention invitations. JourneyTo and the tutorials look at the name
    /// without the bundle, so a scene of the same name in another bundle would be taken for this
    /// one.
    /// </summary>
    public static readonly AssetPath kInviteFriendCollectRewardModal =
        new("bundle_invite_a_friend_scenes", "CollectRewardModal");
    public static readonly AssetPath kFriendInviterScreen = new("bundle_invite_a_friend_scenes", "InviterScreen");
    public static readonly AssetPath kFriendInviteeScreen = new("bundle_invite_a_friend_scenes", "InviteeScreen");
    public static readonly AssetPath kInviteeNameEntryModal =
        new("bundle_invite_a_friend_scenes", "InviteeNameEntryModal");
    public static readonly AssetPath kInviterNameEntryModal =
        new("bundle_invite_a_friend_scenes", "InviterNameEntryModal");

    public static readonly AssetPath kBriskoDelightScreen = new("bundle_brisko_delight_scene", "BriskoDelightScreen");
    /// <summary>
    /// As with the invitation reward, the name is general and only the bundle shows where the scene
    /// belongs. Keep it distinct from the names of other scenes.
    /// </summary>
    public static readonly AssetPath kBriskoDelightCollectAllRewardScreen =
        new("bundle_brisko_delight_scene", "CollectAllRewardScreen");

    public static readonly AssetPath kLTQIntroModal = new("bundle_limited_time_quest_scenes", "LTQuestIntroModal");

    public static readonly AssetPath kEpisodeCurrencyInfoModal = new("bundle_episode_scenes", "EpisodeCurrencyInfo");
    public static readonly AssetPath kEpisodeLevelIntro = new("bundle_episode_scenes", "EpisodeLevelIntro");
    public static readonly AssetPath kEpisodeLevelInfoModal = new("bundle_episode_scenes", "EpisodeLevelInfo");

    public static readonly AssetPath kSurveyModal = new("bundle_survey_scene", "Survey");

    public static readonly AssetPath kCookingLevelIntro = new("bundle_cooking_scenes", "CookingLevelIntro");
    public static readonly AssetPath kCookingStore = new("bundle_cooking_scenes", "CookingStore");
    public static readonly AssetPath kCookingStoreSupplyInfoModal =
        new("bundle_cooking_scenes", "CookingStoreSupplyInfoModal");
    public static readonly AssetPath kCookingStoreStationInfoModal =
        new("bundle_cooking_scenes", "CookingStoreStationInfoModal");
    public static readonly AssetPath kCookEventStagesModal = new("bundle_cooking_scenes", "CookEventStagesModal");
    public static readonly AssetPath kCookStoreOddsInfoModal = new("bundle_cooking_scenes", "CookStoreOddsInfoModal");
    public static readonly AssetPath kCookEventIntroModal = new("bundle_cooking_scenes", "CookEventIntroModal");
    public static readonly AssetPath kCookEventComingSoonModal =
        new("bundle_cooking_scenes", "CookEventComingSoonModal");
    public static readonly AssetPath kCookEventTruckBuckInfoModal =
        new("bundle_cooking_scenes", "CookEventTruckBuckInfoModal");
    public static readonly AssetPath kCookingLeaderboardClaimModal =
        new("bundle_cooking_scenes", "CookingLeaderboardClaim");

    public static readonly AssetPath kVovadazTreasureInfoModal =
        new("bundle_vovadaz_treasure_scenes", "VovadazTreasureInfoModal");

    /// <summary>
    /// Not the same scene as kSystemGenericMessageModal, whose path has no bundle.
    /// </summary>
    public static readonly AssetPath kGenericSystemModal = new("bundle_system_modal_scene", "GenericSystemModal");

    /// <summary>
    /// The screens of this group have separate paths, so one can be pushed while another is loaded.
    /// The duplicate check in LoadScene concerns the requested path only.
    /// </summary>
    public static readonly AssetPath kSecretMenuModal = new("bundle_secret_menu_scenes", "SecretMenuModal");
    public static readonly AssetPath kSecretMenuInfoModal = new("bundle_secret_menu_scenes", "SecretMenuInfoModal");
    public static readonly AssetPath kSecretMenuPlusInfoModal =
        new("bundle_secret_menu_scenes", "SecretMenuPlusInfoModal");
    public static readonly AssetPath kSecretMenuPurchaseModal =
        new("bundle_secret_menu_scenes", "SecretMenuPurchaseModal");
    public static readonly AssetPath kSecretMenuPreviewModal =
        new("bundle_secret_menu_scenes", "SecretMenuPreviewModal");
    public static readonly AssetPath kSecretMenuCatchUpModal =
        new("bundle_secret_menu_scenes", "SecretMenuCatchUpModal");
    public static readonly AssetPath kSecretMenuCompleteModal =
        new("bundle_secret_menu_scenes", "SecretMenuCompleteModal");
    public static readonly AssetPath kSecretMenuExpiredModal =
        new("bundle_secret_menu_scenes", "SecretMenuExpiredModal");
    public static readonly AssetPath kSecretMenuMultiRewardCollectModal =
        new("bundle_secret_menu_scenes", "SecretMenuMultiRewardCollectModal");

    /// <summary>
    /// Tutorials have to use the full scene name, DailyDripBellmoorModal.
    /// </summary>
    public static readonly AssetPath kDailyDripModal = new("bundle_daily_drip_scenes", "DailyDripBellmoorModal");

    public static readonly AssetPath kSweepstakesEntryModal = new("bundle_sweepstakes_scenes", "SweepstakesEntryModal");

    public static readonly AssetPath kContactabilityEmailModal =
        new("bundle_contactability_scenes", "ContactabilityEmailModal");
    public static readonly AssetPath kPushNotificationModal =
        new("bundle_contactability_scenes", "PushNotificationModal");

    public static readonly AssetPath kUnlockVenueModal = new("bundle_rrow_iteration_scenes", "UnlockVenueModal");

    /// <summary>
    /// The scene name is written IapModal, with capitals that differ from the field name.
    /// </summary>
    public static readonly AssetPath kIAPModal = new("bundle_iap_modal_scene", "IapModal");

    /// <summary>
    /// JourneyTo reads only the bundle of this path, so a change to any scene in that bundle is a
    /// visit, for example to kGGWRareWheel. Giving this entry another bundle would end that for the
    /// other wheels and begin it for the scenes of the new bundle.
    /// </summary>
    public static readonly AssetPath kGGWEpicWheel = new("bundle_grindable_gacha_wheel_scene", "GGWEpicWheel");
    public static readonly AssetPath kGGWRareWheel = new("bundle_grindable_gacha_wheel_scene", "GGWRareWheel");
    public static readonly AssetPath kGGWUncommonWheel = new("bundle_grindable_gacha_wheel_scene", "GGWUncommonWheel");
    public static readonly AssetPath kGGWCardsView = new("bundle_grindable_gacha_wheel_scene", "GGWCardsView");
    public static readonly AssetPath kGGWTabsView = new("bundle_grindable_gacha_wheel_scene", "GGWTabsView");
    public static readonly AssetPath kGGWEpicWheelInfoModal =
        new("bundle_grindable_gacha_wheel_scene", "GGWEpicWheelInfoModal");
    public static readonly AssetPath kGGWRareWheelInfoModal =
        new("bundle_grindable_gacha_wheel_scene", "GGWRareWheelInfoModal");
    public static readonly AssetPath kGGWUncommonWheelInfoModal =
        new("bundle_grindable_gacha_wheel_scene", "GGWUncommonWheelInfoModal");
    public static readonly AssetPath kGGWSlotInfoModal = new("bundle_grindable_gacha_wheel_scene", "GGWSlotInfoModal");
    public static readonly AssetPath kGGWRewardsView = new("bundle_grindable_gacha_wheel_scene", "GGWRewardsView");
    public static readonly AssetPath kGGWRewardModal = new("bundle_grindable_gacha_wheel_scene", "GGWRewardModal");
    public static readonly AssetPath kGGWIntroModal = new("bundle_grindable_gacha_wheel_scene", "GGWIntroModal");

    public static readonly AssetPath kMiniGamesIntroModal = new("bundle_minigames_scenes", "MiniGamesIntroModal");
    public static readonly AssetPath kMiniGamesPreIntro = new("bundle_minigames_scenes", "MiniGamesPreIntro");
    /// <summary>
    /// Its bundle decides for the whole group, as with kGGWEpicWheel: going from here to
    /// kMiniGameOutro by a change is a visit again, and then to kMap a Return. If only this entry
    /// got a new bundle name, the entries that keep the old one would become Farther.
    /// </summary>
    public static readonly AssetPath kMiniGameplay1 = new("bundle_minigames_scenes", "MiniGameplay1");
    public static readonly AssetPath kMiniGameOutro = new("bundle_minigames_scenes", "MiniGameOutro");
    public static readonly AssetPath kMinigameLeaderboardModal =
        new("bundle_minigames_scenes", "MinigameLeaderboardModal");
    public static readonly AssetPath kMinigameLeaderboardTierInfoModal =
        new("bundle_minigames_scenes", "MinigameLeaderboardTierInfoModal");
    public static readonly AssetPath kMinigameStreakInfoModal =
        new("bundle_minigames_scenes", "MinigameStreakInfoModal");
    /// <summary>
    /// Shares the minigame bundle, unlike kPayToContinueModal. Pushing it during a minigame leaves
    /// m_IsOnVisit as it is, because a push skips ClearStack and so JourneyTo.
    /// </summary>
    public static readonly AssetPath kPayToContinueForMinigameModal =
        new("bundle_minigames_scenes", "PayToContinueForMinigame");
}
