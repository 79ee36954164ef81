/*
 * Sends purchases of stations and supplies to the server and writes bought levels into the
 * player's venue progress. UpgradeStation and UpgradeSupply check that a next level exists and
 * share Upgrade, while PurchaseSupplyUnlock sends its own request; their successes pass through
 * OnUpgraded to HandleVenueUpgradeResponse. That method works out from the request what was
 * bought, stores it with StoreUpgrade and only then tells listeners, so they can read the new
 * level. Cheat and store responses write to the same progress by shorter routes. A purchase
 * changes nothing locally until its response arrives.
 */
namespace Marrowick.Game;

/// <summary>Upgrades bought in venue stores.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>Receives whether a dish was upgraded, its id, and the error message.</summary>
    public event Action<bool, int, string>? VenueSupplyUpgradeCallback;

    /// <summary>Receives whether a station was upgraded, its id, and the error message.</summary>
    public event Action<bool, int, string>? VenueStationUpgradeCallback;

    /// <summary>Receives whether a guest's loyalty was upgraded, the character's id, and the error message.</summary>
    public event Action<bool, int, string>? VenueCharacterUpgradeCallback;

    /// <summary>
    /// Raised for every response that reaches HandleVenueUpgradeResponse, refused ones included,
    /// and before the new level is stored. A listener that reads the player's levels here still
    /// gets the old ones.
    /// </summary>
    [PerGame]
    public static partial event Action<VenueUpgradeResponse>? OnVenueUpgradeResponseEvent;

    /// <summary>Buys the next level of a station in the selected venue.</summary>
    /// <returns>Whether there is a next level.</returns>
    public bool UpgradeStation(int stationId, Action? OnSuccess = null, Action? OnFailure = null)
    {
        // The server is asked for an absolute level, not for an increment: a station at level 2
        // requests level 3. The same number is stored when the request succeeds.
        var level = GetStationLevel(stationId, Station.FIRST_LEVEL) + 1;
        if (!Config.StationHasLevel(stationId, level))
        {
            // At the top level no request is sent, so OnFailure runs before this method returns
            // and VenueStationUpgradeCallback is not raised.
            InvokeUtils.ProtectedInvoke(OnFailure);
            return false;
        }
        // The returned true only means that a request was made. The purchase can still fail, which
        // OnFailure reports later.
        Upgrade(VenueUpgradeRequest.Type.StationLevel, SelectedVenueId, stationId, level, OnSuccess, OnFailure);
        return true;
    }

    /// <summary>Buys the next level of a supply.</summary>
    /// <param name="forVenueId">0 for the selected venue.</param>
    public bool UpgradeSupply(int supplyId, Action? OnSuccess = null, Action? OnFailure = null, int forVenueId = 0)
    {
        // Works like UpgradeStation: a supply at level 3 asks for level 4, and the call ends here
        // if the configuration has no level 4.
        var level = GetSupplyLevel(supplyId) + 1;
        // Running out of levels is an expected outcome, so the lookup is told not to report a
        // missing level as an error.
        if (GetSupplyLevelByIdAndLevel(supplyId, level, errorIfMissing: false) is null)
        {
            InvokeUtils.ProtectedInvoke(OnFailure);
            return false;
        }
        Upgrade(
            VenueUpgradeRequest.Type.SupplyLevel, forVenueId == 0 ? SelectedVenueId : forVenueId, supplyId, level,
            OnSuccess, OnFailure);
        return true;
    }

    /// <summary>Unlocks a supply in the store of a cooking event.</summary>
    /// <param name="OnComplete">Receives the response, or null after a failure.</param>
    public bool PurchaseSupplyUnlock(int supplyId, ChapterPath inChapter, Action<VenueUpgradeResponse?>? OnComplete)
    {
        // Success goes through OnUpgraded first, so the supply is already stored at its first
        // level when OnComplete runs. Failures raise none of the upgrade callbacks; OnComplete
        // with null is the only signal.
        SessionManager.Instance.ApiRequest(new PurchaseStoreSupplyRequest(
            supplyId, inChapter.venueId, inChapter.chapterId,
            HttpUtils.IfSuccessful<VenueUpgradeResponse>((_, response) =>
            {
                OnUpgraded(response);
                InvokeUtils.ProtectedInvoke(OnComplete, response);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(OnComplete, null)));
        return true;
    }

    /// <summary>Returns the type of the current or selected level.</summary>
    public Level.LevelType GetContextForVenueUpgradeRequest()
    {
        // Tries the selected level first, then the level with the lowest id in the selected
        // chapter, and falls back to story. With levels 12, 10 and 11 in the chapter and none
        // selected, the type of level 10 is returned. A chapter without levels also gives story.
        var selection = LevelSelectionController.Instance;
        if (selection.SelectedLevel is not null)
            return selection.SelectedLevelType;
        return selection.SelectedChapter?.levels.Values.MinBy(static level => level.id)?.type ?? Level.LevelType.story;
    }

    /// <summary>Applies the changes of any upgrade response.</summary>
    public void HandleVenueUpgradeResponse(VenueUpgradeResponse upgradeResponse)
    {
        InvokeUtils.ProtectedInvoke(OnVenueUpgradeResponseEventListeners, upgradeResponse);
        // FindUpgrade returns null for a request that it does not know. The event above has been
        // raised by then, but nothing is stored and no callback runs.
        if (FindUpgrade(upgradeResponse) is not var (type, venueId, upgrade, callback))
            return;
        // A response can arrive and still refuse the purchase. Its level must not be stored,
        // because for ordinary upgrades it comes from the request and was never granted.
        if (!upgradeResponse.WasSuccessful)
        {
            InvokeUtils.ProtectedInvoke(callback, false, upgrade.id, "Purchase Failed");
            return;
        }
        // Must come before the callback and the succeeded event, whose listeners would otherwise
        // read the previous level.
        StoreUpgrade(venueId, type, upgrade);
        // Only direct station and supply purchases play the sound here. Random upgrades, store
        // unlocks and loyalty levels stay silent.
        if (upgradeResponse.Request is VenueUpgradeRequest
            && type != VenueUpgradeRequest.Type.CharacterLoyaltyLevel)
            AudioUtils.PlayUpgradeSfx(upgrade);
        InvokeUtils.ProtectedInvoke(callback, true, upgrade.id, "");
        upgradeResponse.HandleClientModelUpdates();
        VenueUpgradeRequestSucceededEvent.Post(venueId, type, upgrade.id);
    }

    /// <summary>
    /// The increment is applied by the server, so the resulting level is taken from the response,
    /// while venue, kind and id come from the request. No upgrade callback is raised.
    /// </summary>
    private void OnCheatsVenueUpgradeIncrementResponseFunc(CheatsVenueUpgradeIncrementResponse response)
    {
        if (response.Request is CheatsVenueUpgradeIncrementRequest request)
            StoreUpgrade(request.VenueId, request.UpgradeType, new PlayerUpgrade(request.RefId, response.NewLevel));
    }

    /// <summary>
    /// Here the level comes from the request, since the cheat sets it outright. Without progress
    /// for the venue there is nowhere to store it, so the callback is skipped too.
    /// </summary>
    private void OnCheatsCharacterLoyaltySetResponseFunc(CharacterUpgradeResponse response)
    {
        if (response.Request is not CheatsCharacterLoyaltySetRequest request || GetVenueProgress(request.VenueId) is null)
            return;
        StoreUpgrade(
            request.VenueId, VenueUpgradeRequest.Type.CharacterLoyaltyLevel,
            new PlayerUpgrade(request.CharacterId, request.LoyaltyLevel));
        InvokeUtils.ProtectedInvoke(VenueCharacterUpgradeCallback, true, request.CharacterId, "");
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
    }

    private static int SelectedVenueId => LevelSelectionController.Instance.GetSelectedVenueId();

    /// <summary>
    /// Shared by stations and supplies. The venue and level are fixed when the request is made, so
    /// changing the selection while waiting does not redirect the purchase. On failure the event
    /// for the kind of upgrade runs before the caller's own onFailure.
    /// </summary>
    private void Upgrade(
        VenueUpgradeRequest.Type type, int venueId, int refId, int level, Action? onSuccess, Action? onFailure)
    {
        SessionManager.Instance.ApiRequest(new VenueUpgradeRequest(
            type, GetContextForVenueUpgradeRequest(), venueId, refId, level,
            HttpUtils.IfSuccessful<VenueUpgradeResponse>((_, response) =>
            {
                OnUpgraded(response);
                InvokeUtils.ProtectedInvoke(onSuccess);
            }),
            (_, _, message) =>
            {
                InvokeUtils.ProtectedInvoke(FindCallback(type), false, refId, message);
                InvokeUtils.ProtectedInvoke(onFailure);
            }));
    }

    /// <summary>
    /// The delegate is read at the time of the call, so listeners that subscribe while a request is
    /// under way are still told of its result. Every kind other than supply and station counts as
    /// character loyalty, as it does in StoreUpgrade.
    /// </summary>
    private Action<bool, int, string>? FindCallback(VenueUpgradeRequest.Type type) => type switch
    {
        VenueUpgradeRequest.Type.SupplyLevel => VenueSupplyUpgradeCallback,
        VenueUpgradeRequest.Type.StationLevel => VenueStationUpgradeCallback,
        _ => VenueCharacterUpgradeCallback,
    };

    /// <summary>
    /// The tutorial action is performed before the response is applied, so a tutorial step that
    /// reacts at once still sees the old level.
    /// </summary>
    private void OnUpgraded(VenueUpgradeResponse response)
    {
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.VenueStoreUpgradeRequestSuccess);
        HandleVenueUpgradeResponse(response);
    }

    /// <summary>
    /// Returns kind, venue and upgrade of the response, and the callback to call. Null when the request did not buy an
    /// upgrade.
    /// </summary>
    private (VenueUpgradeRequest.Type, int VenueId, PlayerUpgrade, Action<bool, int, string>?)? FindUpgrade(
        VenueUpgradeResponse response)
    {
        switch (response.Request)
        {
            // The response is not consulted for the level: the one that was requested is taken as
            // bought.
            case VenueUpgradeRequest request:
                var upgrade = new PlayerUpgrade(request.refId, request.level);
                return (request.type, request.venueId, upgrade, FindCallback(request.type));
            // The server picks the upgrade, so id and level come from the response. The callback
            // is null because no caller asked for this particular item.
            case VenueChapterRandomUpgradeRequest request when response is VenueChapterRandomUpgradeResponse drawn:
                var type = request.type == VenueChapterRandomUpgradeRequest.Type.Station
                    ? VenueUpgradeRequest.Type.StationLevel
                    : VenueUpgradeRequest.Type.SupplyLevel;
                CheckDrawnLevel(type, drawn);
                return (type, request.chapter.venueId, new PlayerUpgrade(drawn.RefId, drawn.Level), null);
            case PurchaseStoreSupplyRequest request:
                return (
                    VenueUpgradeRequest.Type.SupplyLevel, request.venueId,
                    new PlayerUpgrade(request.supplyId, Supply.FIRST_LEVEL), null);
            default:
                DebugUtils.LogError("Unknown/unhandled request type!");
                return null;
        }
    }

    /// <summary>
    /// Compares the drawn level with the stored one plus 1, so it has to run before StoreUpgrade.
    /// With a stored level of 2 the server should return 3; a 4 is logged as a mismatch but stored
    /// all the same, because the server's level wins.
    /// </summary>
    private void CheckDrawnLevel(VenueUpgradeRequest.Type type, VenueChapterRandomUpgradeResponse drawn)
    {
        var expected = 1 + (type == VenueUpgradeRequest.Type.StationLevel
            ? GetStationLevel(drawn.RefId, Station.FIRST_LEVEL)
            : GetSupplyLevel(drawn.RefId));
        if (drawn.WasSuccessful && expected != drawn.Level)
            DebugUtils.LogError(
                $"Expected random upgrade of {type} with ID {drawn.RefId} "
                + $"client level {expected} matches server level {drawn.Level}. KQZ-35626");
    }

    /// <summary>
    /// Replaces the entry with the same id or adds a new one. Without progress for the venue,
    /// upgrades is null and the assignment is skipped silently.
    /// </summary>
    private void StoreUpgrade(int venueId, VenueUpgradeRequest.Type type, PlayerUpgrade upgrade)
    {
        var upgrades = GetVenueProgress(venueId)?.GetUpgrades(type switch
        {
            VenueUpgradeRequest.Type.SupplyLevel => ItemQuantity.UpgradeCategory.Supply,
            VenueUpgradeRequest.Type.StationLevel => ItemQuantity.UpgradeCategory.Station,
            _ => ItemQuantity.UpgradeCategory.CharacterLoyalty,
        });
        upgrades?[upgrade.id] = upgrade;
    }

    private void OnVenueStoreResponseFunc(VenueStoreResponse response)
    {
        // The player may have selected another venue since the request.
        if (Player is not { } player || response.Request is not VenueStoreRequest { Level.venueId: var id })
            return;
        if (!player.VenueProgressMap.TryGetValue(id, out var venue))
            player.VenueProgressMap[id] = venue = new VenueProgress(id) { queueSize = -1 };
        Take(response.CurrentStations, venue.stations);
        Take(response.CurrentSupplies, venue.supplies);
        Take(response.CurrentCharacterUpgrades, venue.characters);
        Take(response.CurrentCharacterLoyaltyLevels, venue.characterLoyalty);

        // Merges rather than replaces: entries in the response overwrite those with the same id,
        // and the others stay. Merging {2: level 3} into {1: level 1, 2: level 2} leaves item 1
        // alone and raises item 2 to level 3.
        static void Take(Dictionary<int, PlayerUpgrade> from, Dictionary<int, PlayerUpgrade> to)
        {
            foreach (var (key, upgrade) in from)
                to[key] = upgrade;
        }
    }

    /// <summary>
    /// Handles ordinary character updates and the cheat that changes character data. The model is
    /// updated before the events are posted, so their listeners read the new values.
    /// </summary>
    private void OnCharacterUpgradeResponseFunc(CharacterUpgradeResponse response)
    {
        if (Player is null)
            return;
        response.HandleClientModelUpdates(false);
        PostPlayerDataUpdatedEvent();
        HudDeferredCurrency.Add(response.Rewards);
        if (response.Character is { } character)
            CharacterDataUpdateEvent.Post(character);
    }
}
