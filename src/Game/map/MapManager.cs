/*
 * Sends the player's changes to places in town to the server and applies them only when the answer
 * arrives. HandleMapGroupResponse writes the returned state into the player's record, pays the
 * costs and then has MapSceneManager show the design; the order matters, because the scene asks
 * this class for a place's current state. Generators go through UpdateGenerator and Apply, which
 * leave the scene alone. Once the configuration and the record are both present, the town is set
 * from the record a single time.
 */
namespace Marrowick.Game;

/// <summary>
/// Keeps the player's designs of the places in town and changes them through the server. The code calls a place's
/// designs its states.
/// </summary>
public sealed partial class MapManager : ASingleton<MapManager>
{
    private readonly MapHttpController m_HttpController = new();
    private bool m_InitialServerDataLoaded;

    /// <summary>
    /// Listens to both sources because either can be the last to arrive; OnServerDataUpdated checks
    /// whether the other is there yet.
    /// </summary>
    public MapManager()
    {
        PlayerDataController.Instance.OnUpdated += OnServerDataUpdated;
        StaticConfigController.Instance.OnLoaded += OnServerDataUpdated;
    }

    /// <summary>The next access creates a new instance, without the requests that will get no response.</summary>
    public override void ForgetPlayer() => Destroy();

    /// <summary>
    /// Undoes the constructor's subscriptions, which would otherwise keep this instance reachable
    /// and let it act beside its successor.
    /// </summary>
    public override void Destroy()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= OnServerDataUpdated;
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= OnServerDataUpdated;
        base.Destroy();
    }

    public bool GroupHasIssuedRequests(int mapGroupId) => m_HttpController.GroupHasIssuedRequests(mapGroupId);

    public void SetGroupState(
        string groupName, string stateName, GroupTransition.TransitionSpeed transitionSpeed,
        Action<bool>? onComplete = null, string changeSfx = "")
    {
        var groupId = GetMapItemGroupIdFromName(groupName);
        SetGroupState(groupId, GetMapItemIdFromName(groupId, stateName), transitionSpeed, onComplete, changeSfx);
    }

    /// <summary>Sets the design of a place, and buys it if the player does not own it.</summary>
    /// <param name="changeSfx">Empty for the place's own sound.</param>
    public void SetGroupState(
        int groupId, int stateId, GroupTransition.TransitionSpeed transitionSpeed, Action<bool>? onComplete = null,
        string changeSfx = "")
    {
        // Ids start at 1. A lower one is refused without a request, but the caller still hears of
        // it.
        if (groupId < 1 || stateId < 1)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        var item = GetMapItemFromId(stateId);
        // Read before the request goes out, as the response replaces the state in the record and a
        // design just bought could then look owned all along. An unknown stateId counts as not
        // owned.
        var wasOwned = item?.IsOwned(true) ?? false;
        m_HttpController.IssueMapUpdateRequest(groupId, stateId, (success, response) =>
        {
            // A caller that has already shown the design does not know about the construction.
            var speed = transitionSpeed == GroupTransition.TransitionSpeed.None
                && response?.UpdatedMapGroupState?.IsBuilding() == true
                ? GroupTransition.TransitionSpeed.Short
                : transitionSpeed;
            // Choosing a design that was owned already skips this.
            if (success && !wasOwned)
                MapContentQueue.News.AllowStory();
            HandleMapGroupResponse(success, response, speed, onComplete, changeSfx);
            // Logs a purchase only if the returned state lists the design as owned, so a success
            // that carries no state, or one without stateId, is not logged.
            if (success && !wasOwned && item is not null
                && response?.UpdatedMapGroupState?.ownedMapItemIds.Contains(stateId) == true)
            {
                SwrveManager.Instance.LogInAppPlacementEvent(
                    "Map.MapItem." + StringManager.Instance.GetString(item.GetNameLocId()));
            }
        });
    }

    public void SetGroupToDefault(
        int groupId, GroupTransition.TransitionSpeed transitionSpeed, Action<bool>? onComplete = null)
    {
        if (GroupHasDefaultItemOnServer(groupId))
        {
            SetGroupState(groupId, GetMapItemIdFromName(groupId, MapItem.DefaultName), transitionSpeed, onComplete);
            return;
        }
        DebugUtils.LogError(
            $"Map group [{groupId}] does not have a default state defined on the server, you can't select it.",
            maxRepetitions: 1);
        InvokeUtils.ProtectedInvoke(onComplete, false);
    }

    /// <summary>Pays to finish a construction at once, and reveals the result.</summary>
    public void AccelerateGroupBuild(int groupId, Action<bool>? onComplete = null) =>
        EndGroupBuild(groupId, m_HttpController.IssueMapAccelerateRequest, onComplete);

    /// <summary>Reveals the result of a finished construction.</summary>
    public void AcknowledgeGroupBuildComplete(int groupId, Action<bool>? onComplete = null) =>
        EndGroupBuild(groupId, m_HttpController.IssueMapAcknowledgeRequest, onComplete);

    public void ActivateNIPMapPPGenerator(int groupId, int stateId, Action<bool>? onComplete = null) =>
        UpdateGenerator(groupId, stateId, m_HttpController.IssueNIPMapPPGeneratorActivateRequest, onComplete);

    public void CollectNIPMapPPGeneratorPoints(int groupId, int stateId, Action<bool>? onComplete = null) =>
        UpdateGenerator(groupId, stateId, m_HttpController.IssueNIPMapPPGeneratorCollectRequest, onComplete);

    public void CollectMapSpawnObject(int spawnId, int configId, Action<bool>? onComplete = null)
    {
        if (spawnId < 1)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        m_HttpController.IssueMapSpawnObjectCollectRequest(spawnId, configId, (success, response) =>
        {
            if (success && response is not null)
            {
                MapSpawnObjectController.Instance.RegisterMapSpawnObjects(response.MapSpawnObjects);
                response.HandleClientModelUpdates(true);
            }
            InvokeUtils.ProtectedInvoke(onComplete, success);
        });
    }

    /// <param name="itemId">Id of the set.</param>
    public void IssueMapSetRewardCollectRequest(
        int itemId, MapSetRewardCollectRequestDelegate? rewardCollectRequestDelegate) =>
        m_HttpController.IssueMapSetRewardCollectRequest(itemId, rewardCollectRequestDelegate);

    /// <summary>Updates the town from the player's record.</summary>
    public void RefreshMapGroupStatesFromPlayerData()
    {
        // Skips a place that has no state in the record, or whose equipped id is not among the
        // group's items. A place with no selector in the scene yet gets its design later, in
        // RegisterGroupSelector.
        foreach (var group in Groups)
        {
            if (GetGroupState(group.id) is { } state && group.TryGetMapItem(state.equippedMapItemId, out var item))
                MapSceneManager.Instance.SetGroupState(group.name, item.name, GroupTransition.TransitionSpeed.Instant);
        }
    }

    private void OnServerDataUpdated()
    {
        // Suppose the configuration arrives first: the record is missing and the call returns. The
        // record's OnUpdated then passes this check and refreshes the town, and a third event
        // stops at the flag.
        if (m_InitialServerDataLoaded || StaticConfigController.Instance.Config is null
            || PlayerDataController.InstanceOrNull is not { IsLoaded: true })
            return;
        m_InitialServerDataLoaded = true;
        RefreshMapGroupStatesFromPlayerData();
    }

    /// <summary>
    /// Common path of accelerating and acknowledging a construction; issue is the request that
    /// differs. The camera moves first and the request is sent only if it got there, so a failed
    /// pan costs the player nothing.
    /// </summary>
    private void EndGroupBuild(
        int groupId, Action<int, Action<bool, MapGroupResponse?>?> issue, Action<bool>? onComplete)
    {
        if (groupId < 1)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        MapCameraManager.Instance.CameraPanZoomTo(groupId, null, hasMoved =>
        {
            // Speed None makes the scene call back at once without changing the design, so the
            // construction stays up until Reveal replaces it.
            if (hasMoved)
                issue(groupId, (success, response) => HandleMapGroupResponse(
                    success, response, GroupTransition.TransitionSpeed.None, Reveal, ""));
            else
                InvokeUtils.ProtectedInvoke(onComplete, false);
        });

        // Success means that the response has been stored, which ShowConstructionReveal needs to
        // look up the finished design. onComplete then waits for the end of the reveal.
        void Reveal(bool success)
        {
            if (success)
                MapSceneManager.Instance.ShowConstructionReveal(groupId, onComplete);
            else
                InvokeUtils.ProtectedInvoke(onComplete, false);
        }
    }

    private static void HandleMapGroupResponse(
        bool success, MapGroupResponse? response, GroupTransition.TransitionSpeed transitionSpeed,
        Action<bool>? onCompleteCallback, string changeSfx)
    {
        var player = PlayerDataController.Instance;
        if (!success || response is null || player.Player is not { } record)
        {
            InvokeUtils.ProtectedInvoke(onCompleteCallback, false);
            return;
        }
        var state = response.UpdatedMapGroupState;
        // Replaces the place's whole state, and must precede the scene calls below, which ask for
        // the current state. A response without a state still has its costs and progress applied.
        if (state is not null)
            record.MapItemGroupStates[state.groupId] = state;
        player.PayCosts(response.Costs);
        ChangePlayerCurrencyEvent.Post();
        MapSceneManager.Instance.UpdateAllExtraMapChangesVisibility();
        var group = state is null ? null : GetMapItemGroupFromId(state.groupId);
        // Shows the design the server reports as equipped, not the one requested. A response
        // without a state gives null names, for which the scene calls back at once, so onComplete
        // still gets true. Then, as with speed None, the callback runs before the updates below.
        MapSceneManager.Instance.SetGroupState(
            group?.name, state is null ? null : GetMapItemFromId(state.groupId, state.equippedMapItemId)?.name,
            transitionSpeed, () => InvokeUtils.ProtectedInvoke(onCompleteCallback, true), changeSfx);
        MapCharacterManager.Refresh();
        player.AddUpdatedMementos(response.UpdatedMementos);
        player.ReplaceActiveTotemBoosts(response.ActiveTotems);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.QuestProgressUpdates);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(response.DailyGoalUpdates);
    }

    /// <summary>
    /// Common path of activating and collecting. onComplete gets true only if the request
    /// succeeded, brought a response and Apply found a state for the place.
    /// </summary>
    private static void UpdateGenerator(
        int groupId, int stateId, Action<int, int, Action<bool, NIPMapPPGeneratorResponse?>?> issue,
        Action<bool>? onComplete)
    {
        if (groupId < 1)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        issue(groupId, stateId, (success, response) =>
            InvokeUtils.ProtectedInvoke(onComplete, success && response is not null && Apply(groupId, response)));
    }

    private static bool Apply(int groupId, NIPMapPPGeneratorResponse response)
    {
        // Comes ahead of costs and rewards, so a place without a state changes no balance and
        // reports false.
        if (GetGroupState(groupId) is not { } state)
        {
            DebugUtils.LogError(
                $"Can't update NIP PP Generator state for map group with id '{groupId}'! No map state defined for this "
                + "group!");
            return false;
        }
        // Without a generator state in the response the known one stays, and costs and rewards are
        // still booked.
        if (response.GeneratorState is { } updated)
        {
            // Updates the existing object instead of replacing it, so that code holding a
            // reference to it sees the new values.
            if (state.nipPPGeneratorState is { } known)
                known.Assign(updated);
            else
                state.nipPPGeneratorState = updated;
        }
        PlayerDataController.Instance.PayCosts(response.Costs);
        PlayerDataController.Instance.AddRewardsToInventory(response.Rewards);
        // Posted once, after costs and rewards, so that listeners read the final balance.
        ChangePlayerCurrencyEvent.Post();
        return true;
    }
}
