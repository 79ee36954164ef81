/*
 * Carries out link commands that open a screen, taking ids and tabs from the link's parameters.
 * Several handlers check locks or parameters first, then travel through DeepLinkHelper or
 * NavigateToSceneFromMap. Where GoIfThereIs is used, a screen known to be missing is refused
 * before the player leaves, and one whose bundle is not open yet is checked again once it is. The
 * returned bool answers at once, while the callback can bring the result of the trip much later.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Handlers for commands that open screens. They pass the navigation's result to the caller unless stated otherwise.
/// </remarks>
public sealed partial class DeepLinkManager
{
    /// <summary>Returns null when the link has no event id or the event is not active.</summary>
    public static LTEventInstance? GetLTEventInstanceFromDeepLink(ParsedUrl deepLink) =>
        int.TryParse(deepLink.GetParameter("id", ""), out var id)
            ? LTEventManager.Instance.GetActiveInstanceForEventWithId(
                id, ServerTimeController.Instance.GetServerDateTime())
            : null;

    /// <summary>Closes everything above the town and opens a screen there.</summary>
    /// <param name="prepare">Called in town, before the screen opens.</param>
    /// <returns>False when the screen does not exist. The player stays where they are.</returns>
    public static bool NavigateToSceneFromMap(
        AssetPath scenePath,
        Action<bool>? onHandleUrlDoneCallback,
        Action? prepare = null,
        Action<Scene>? fill = null) =>
        GoIfThereIs(scenePath, onHandleUrlDoneCallback, () => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
            {
                Refuse(onHandleUrlDoneCallback);
                return;
            }
            // Runs before the push so that the new screen already finds what was prepared, such as
            // the selected venue.
            prepare?.Invoke();
            DeepLinkHelper.TryToPushScene(
                scenePath,
                () =>
                {
                    // The push has just succeeded, so the top scene is the one to fill. Filling
                    // precedes the success report, so the caller hears of a window that is already
                    // set up.
                    fill?.Invoke(SceneManager.Instance.GetTopLoadedScene()!);
                    InvokeUtils.ProtectedInvoke(onHandleUrlDoneCallback, true);
                },
                () => Refuse(onHandleUrlDoneCallback));
        }));

    /// <summary>
    /// Turns a missing screen into a false callback. True means only that the bundle was queued: if
    /// the screen proves absent once the bundle is open, done still gets false.
    /// </summary>
    private static bool GoIfThereIs(AssetPath scenePath, Action<bool>? done, Action go) =>
        DeepLinkHelper.GoIfThereIs(scenePath, go, () => Refuse(done));

    private static bool Refuse(Action<bool>? onHandleUrlDoneCallback)
    {
        InvokeUtils.ProtectedInvoke(onHandleUrlDoneCallback, false);
        return false;
    }

    private static bool HandleDeepLink_MapScene(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToMapAndRemovePopups(done);
        return true;
    }

    private static bool HandleDeepLink_QuestsModal(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateFromMapToQuestsUI(done);
        return true;
    }

    private static bool HandleDeepLink_TodoList(ParsedUrl deepLink, Action<bool>? done)
    {
        // Lower-casing makes "Events" equal to "events"; a missing tab becomes empty text and
        // falls to the default.
        switch (deepLink.GetParameter("tab", "")!.ToLowerInvariant())
        {
            // This guarded case must stand above the plain one, which takes characters once the
            // tab is unlocked.
            case "characters" when !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab):
                return Refuse(done);
            case "characters":
                DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(done);
                break;
            case "events":
                DeepLinkHelper.NavigateFromMapToEventsUI(done);
                break;
            default:
                DeepLinkHelper.DeepLinkToQuestsUI(done);
                break;
        }
        return true;
    }

    private static bool HandleDeepLink_InviterScreen(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateFromMapToInviterScreen(done);
        return true;
    }

    /// <summary>Reports success at once.</summary>
    private static bool HandleDeepLink_MapCatalog(ParsedUrl deepLink, Action<bool>? done)
    {
        if (StaticConfigController.Instance.Config is not { } config
            || !SceneManager.Instance.IsSceneLoaded(ScenePaths.kMap))
            return false;
        // An unknown or missing id yields a default value here, not a refusal. The item is
        // searched only within its group, so an unknown group also leaves it null.
        var category = config.mapCategories.GetValueOrDefault(GetNumber(deepLink, "mapcategory"));
        var item = config.mapItemGroups.GetValueOrDefault(GetNumber(deepLink, "mapgroup"))
            ?.mapItems.GetValueOrDefault(GetNumber(deepLink, "mapitem"));
        // Passes null for the callback because success is reported just below; a later refusal
        // would otherwise call done a second time.
        if (!GoIfThereIs(ScenePaths.kMapCatalog, null, Go))
            return false;
        InvokeUtils.ProtectedInvoke(done, true);
        return true;

        void Go() => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                MapCatalogModal.Show(category, item);
        });
    }

    private static bool HandleDeepLink_Username(ParsedUrl deepLink, Action<bool>? done) => NavigateToSceneFromMap(
        PlayerDataController.Instance.hasCustomUsername ? ScenePaths.kSettingsMenu : ScenePaths.kSelectUsername, done);

    /// <summary>Does nothing, without a callback, for an invalid or locked venue.</summary>
    private static bool HandleDeepLink_Play(ParsedUrl deepLink, Action<bool>? done)
    {
        // A link without a venue passes with id 0, while text such as venue=abc fails to parse and
        // ends here.
        if (!TryGetVenue(deepLink, out var venueId))
            return true;
        // Zero means that the link named no venue, so the selection controller supplies one, given
        // the saved choice.
        if (venueId == 0)
            venueId = LevelSelectionController.Instance.GetSelectedVenueId(LocalSaveManager.Instance.SelectedVenue);
        var (chapterId, levelId) = (GetNumber(deepLink, "chapter"), GetNumber(deepLink, "level"));
        // Without a chapter the level is ignored and the chapter menu opens. With venue=3,
        // chapter=2 and level=5 the path is (3, 2, 5); a missing level is passed as 0.
        if (chapterId < 1)
            return NavigateToSceneFromMap(ScenePaths.kChapterMenu, done, prepare: () => SelectVenue(venueId));
        DeepLinkHelper.NavigateFromMapToFiniteVenue(new LevelPath(venueId, chapterId, levelId), done);
        return true;
    }

    /// <inheritdoc cref="HandleDeepLink_Play"/>
    private static bool HandleDeepLink_Store(ParsedUrl deepLink, Action<bool>? done)
    {
        if (!TryGetVenue(deepLink, out var venueId))
            return true;
        var store = venueId > 0 ? ScenePaths.kVenueStore : ScenePaths.kGlobalStore;
        return GoIfThereIs(store, done, () => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                OpenStore(venueId, deepLink.GetParameter("scrollTo", "")!);
            // The result tells whether the town was reached, not whether the store window opened.
            InvokeUtils.ProtectedInvoke(done, isOnMap);
        }));
    }

    private static void OpenStore(int venueId, string scrollTo)
    {
        if (venueId > 0)
        {
            // SelectVenue also moves to the highest unlocked level, so it is skipped when the
            // venue is already selected, which keeps the player's current level.
            if (LevelSelectionController.Instance.GetSelectedVenueId() != venueId)
                SelectVenue(venueId);
            VenueStoreManager.Instance.OpenVenueStoreModal(VenueStoreUtils.FromScene.kDeepLink, newStarEarned: false);
            return;
        }
        GlobalStoreManager.Instance.OpenGlobalStore(scrollTo);
        VeskaAnalyticsManager.Instance.SetPassthroughVar("global_store_came_from", "deeplink");
    }

    /// <summary>Requires a package that is on sale and has a layout for its own window.</summary>
    private static bool HandleDeepLink_IAPModal(ParsedUrl deepLink, Action<bool>? done)
    {
        var (store, id) = (GlobalStoreManager.Instance, GetNumber(deepLink, "package"));
        // Refuses early only when a store response is present. Without one the package cannot be
        // judged yet, so the check waits until Show.
        if (store.CurrentGlobalStoreResponse is not null && FindOffer() is null)
            return Refuse(done);
        return GoIfThereIs(ScenePaths.kIAPModal, done, () => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            // The load result is ignored because Show searches for the package again, and done
            // reports whether that search succeeded.
            if (isOnMap)
                store.LoadGlobalStore(canFailSilently: true, _ => Show(), forceRefresh: false);
            else
                Refuse(done);
        }));

        // Both conditions are needed: a package without the iap_modal layout counts as no offer.
        StorePackage? FindOffer() =>
            store.FindPackage(id) is { } package && package.GetPrefab("iap_modal") is not null ? package : null;

        void Show()
        {
            var offer = FindOffer();
            if (offer is not null)
                IAPModalInstantiator.Show(offer);
            InvokeUtils.ProtectedInvoke(done, offer is not null);
        }
    }

    /// <summary>Does nothing, without a callback, while locked. The wardrobe command does the same.</summary>
    private static bool HandleDeepLink_TownHall(ParsedUrl deepLink, Action<bool>? done) =>
        !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.TownHall)
        || NavigateToSceneFromMap(ScenePaths.kTownHall, done);

    /// <summary>
    /// While locked, the first operand is true and ends the expression, so the command counts as
    /// handled. Otherwise the wardrobe is reached by a scene change, not pushed above the town.
    /// </summary>
    private static bool HandleDeepLink_Avatar(ParsedUrl deepLink, Action<bool>? done) =>
        !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AvatarStore)
        || GoIfThereIs(
            ScenePaths.kAvatarUIModal, done, static () => DeepLinkHelper.TryToChangeScene(ScenePaths.kAvatarUIModal));

    private static bool HandleDeepLink_Community(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToSettingsMenu("communityTab", openAmazonMoments: false, done);
        return true;
    }

    private static bool HandleDeepLink_Settings(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToSettingsMenu("settingsTab", openAmazonMoments: false, done);
        return true;
    }

    /// <summary>
    /// Serves both the nip and the vve command; the id parameter alone decides the event.
    /// </summary>
    private static bool HandleDeepLink_LTEventLevelSelect(ParsedUrl deepLink, Action<bool>? done)
    {
        if (GetLTEventInstanceFromDeepLink(deepLink) is not { } instance)
            return Refuse(done);
        DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(instance, done);
        return true;
    }

    private static bool HandleDeepLink_LTEventVenueStore(ParsedUrl deepLink, Action<bool>? done)
    {
        if (GetLTEventInstanceFromDeepLink(deepLink) is not { } instance)
            return Refuse(done);
        // The store opens only on arrival, and the cooking store takes its path from the level
        // selection current at that moment.
        DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(instance, hasArrived =>
        {
            // The fish van has its own store.
            if (hasArrived && instance.ltEvent?.type == LTEventType.cooking)
                CookingStore.Show(LevelSelectionController.Instance.GetLevelSelection().path, null);
            else if (hasArrived)
                VenueStoreManager.Instance.OpenVenueStoreModal(
                    VenueStoreUtils.FromScene.kDeepLink, newStarEarned: false);
            InvokeUtils.ProtectedInvoke(done, hasArrived);
        });
        return true;
    }

    private static bool HandleDeepLink_EpisodeLevelSelect(ParsedUrl deepLink, Action<bool>? done)
    {
        // Relies on the button's own test, with server time, so the link is refused whenever that
        // test says no.
        if (!LeftHud_EpisodeLevelsButton.ShouldShow(ServerTimeController.Instance.GetServerDateTime()))
            return Refuse(done);
        DeepLinkHelper.NavigateToEpisodeLevelIntroAndRemovePopups(LevelPath.Undefined, done);
        return true;
    }

    private static bool HandleDeepLink_Inbox(ParsedUrl deepLink, Action<bool>? done) =>
        NavigateToSceneFromMap(ScenePaths.kInboxModal, done);

    private static bool HandleDeepLink_VenueContentTeaser(ParsedUrl deepLink, Action<bool>? done)
    {
        // The id is required here: unlike with GetNumber, a missing or malformed value ends the
        // command instead of becoming 0.
        if (!int.TryParse(deepLink.GetParameter("venue_id", ""), out var venueId))
            return false;
        DeepLinkHelper.NavigateToVenueContentTeaser(venueId, done);
        return true;
    }

    private static bool HandleDeepLink_SweepstakesModal(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToSweepstakesModal(done);
        return true;
    }

    private static bool HandleDeepLink_SecretMenu(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToSecretMenu(done);
        return true;
    }

    /// <summary>Does nothing, without a callback, when there is no wardrobe.</summary>
    private static bool HandleDeepLink_Collection(ParsedUrl deepLink, Action<bool>? done)
    {
        if (FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AvatarStore))
            DeepLinkHelper.NavigateToCollection(GetNumber(deepLink, "id"), done);
        return true;
    }

    /// <summary>Returns 0 when the parameter is missing.</summary>
    private static int GetNumber(ParsedUrl deepLink, string param) =>
        int.TryParse(deepLink.GetParameter(param, ""), out var number) ? number : 0;

    /// <summary>Returns false for a locked venue. The id is 0 when the link names none.</summary>
    private static bool TryGetVenue(ParsedUrl deepLink, out int venueId) =>
        int.TryParse(deepLink.GetParameter("venue", "0"), out venueId)
        && (venueId == 0 || DeepLinkHelper.CanNavigateToFiniteLevel(venueId, 0, 0));

    private static void SelectVenue(int venueId)
    {
        // The venue comes first because the level call takes no venue and depends on the current
        // selection.
        LevelSelectionController.Instance.SelectVenueById(venueId);
        LevelSelectionController.Instance.SelectHighestUnlockedLevel();
    }
}
