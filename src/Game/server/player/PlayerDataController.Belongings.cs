/*
 * Merges partial updates from server responses into the Player record and answers questions about
 * what the player owns, wears or has completed. Response handlers at the end pass their parts on
 * to the public update methods and to the quest and daily goal managers. While there is no player,
 * changes to the record are skipped. Memento and closet changes post the player data event, map
 * changes refresh MapManager, and event states are stored without a notification.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>State that responses update in parts: mementos, clothes, town and events.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>Puts the updated mementos first and removes older versions of them.</summary>
    public void AddUpdatedMementos(Memento[]? updatedMementos)
    {
        // A null or empty update changes nothing and posts no event.
        if (updatedMementos is not { Length: > 0 } || Player is not { } player)
            return;
        // Has to run before the list is replaced, since it compares with the old versions. Only
        // the step to completion is announced: going from 4 of 5 to 5 of 5 is, but a memento that
        // was already complete or not yet owned is not.
        foreach (var memento in updatedMementos)
        {
            if (memento.progress >= memento.target && GetMementoWithId(memento.id) is { } old && old.progress < old.target)
                ProgressToasterController.Instance.AddEarnedMemento(memento.id);
        }
        var updatedIds = updatedMementos.Select(memento => memento.id).ToHashSet();
        // With 1, 2 and 3 owned, an update of 2 gives the order 2, 1, 3.
        player.Mementos = [.. updatedMementos, .. player.Mementos.Where(memento => !updatedIds.Contains(memento.id))];
        ProgressToasterController.Instance.ShowToasterIfAppropriate(true, true);
        PostPlayerDataUpdatedEvent();
    }

    public Memento? GetMementoWithId(int id) => ObjectWithIntIdUtils.FindOrNull(id, Player?.Mementos);

    /// <summary>A completed memento stays complete even if the configured target has increased.</summary>
    public void GetMementoProgressAndTarget(int mementoId, out int progress, out int target)
    {
        var owned = GetMementoWithId(mementoId);
        var configured = Config.GetMementoWithId(mementoId);
        // Completion is judged by the owned target. A memento owned at 5 of 5 whose configured
        // target is now 10 is reported as 10 of 10, and as 1 of 1 when it is no longer configured.
        if (owned is not null && owned.progress >= owned.target)
        {
            progress = target = configured?.target ?? 1;
            return;
        }
        // An unfinished memento is measured against the configured target: owned at 3 of 5 and
        // configured with 10, it is 3 of 10. Without a configuration the target is 0, which
        // callers must not divide by.
        progress = owned?.progress ?? 0;
        target = configured?.target ?? 0;
    }

    /// <summary>Returns 0 to 1; 0 for an unknown memento.</summary>
    public float GetMementoProgressPercent(int id)
    {
        GetMementoProgressAndTarget(id, out var progress, out var target);
        return target == 0 ? 0 : (float)progress / target;
    }

    /// <summary>
    /// Compares with the owned target, so raising the configured one does not lower the count.
    /// </summary>
    public int GetNumMementosComplete() =>
        Player?.Mementos.Count(memento => memento.HasStarted() && memento.progress >= memento.target) ?? 0;

    public void ReplaceCloset(Closet? newCloset)
    {
        if (Player is not { } player)
            return;
        player.ClosetState = newCloset;
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>Whether the heroine wears the item.</summary>
    public bool IsAvatarItemEquipped(int id) => Player?.AvatarState?.itemIds.Contains(id) ?? false;

    public bool IsSuperHelperChefSkinOwned(int superHelperSkinId) =>
        Player is { } player && player.SuperHelperChefSkins.Contains(superHelperSkinId);

    /// <summary>Keeps groups that the update does not contain.</summary>
    public void UpdateMapItemGroupState(Dictionary<int, MapItemGroupState>? updatedMap)
    {
        // Null means that the response had no map update, so MapManager is not refreshed either.
        if (updatedMap is null || Player is not { } player)
            return;
        if (player.MapItemGroupStates.Count == 0)
            player.MapItemGroupStates = updatedMap;
        // Replaces the whole state of each group in the update; its fields are not merged with the
        // old ones.
        foreach (var (groupId, state) in updatedMap)
            player.MapItemGroupStates[groupId] = state;
        // Comes last because MapManager takes its group states from the player data changed above.
        MapManager.Instance.RefreshMapGroupStatesFromPlayerData();
    }

    public bool MapItemIsOwned(int groupId, int itemId) => MapManager.IsGroupStateOwned(groupId, itemId);

    public bool MapItemIsOwned(MapItem? mapItem) =>
        mapItem?.mapItemGroup is { } group && MapItemIsOwned(group.id, mapItem.id);

    /// <summary>
    /// A group state holds a single equipped id, so at most one item per group matches.
    /// </summary>
    public bool MapItemIsEquipped(int groupId, int itemId) =>
        MapManager.GetGroupState(groupId) is { } state && state.equippedMapItemId == itemId;

    public bool MapItemSetRewardClaimed(int setId) =>
        Player is { } player && player.ClaimedMapItemSets.Contains(setId);

    /// <summary>
    /// Null means either that there is no state for this event or that there is no player; only the
    /// latter is logged.
    /// </summary>
    public LTEventState? GetStateForLTEventInstanceWithId(int eventInstanceId) =>
        GetPlayerElseLog()?.LTEventStates.GetValueOrDefault(eventInstanceId);

    public VaultEventState? GetStateForVaultEventInstanceWithId(int eventInstanceId) =>
        GetPlayerElseLog()?.VaultEventStates.GetValueOrDefault(eventInstanceId);

    /// <summary>Removes the current state when the new one is null.</summary>
    public void ReplaceStateForLTEventInstanceWithId(int eventInstanceId, LTEventState? eventState)
    {
        if (GetPlayerElseLog() is not { } player)
            return;
        if (eventState is null)
            player.LTEventStates.Remove(eventInstanceId);
        else
            player.LTEventStates[eventInstanceId] = eventState;
    }

    public void UpdateVaultData(VaultEventProgressUpdate progressUpdate)
    {
        // Stores progress under the id of the vault, and only when the update contains both.
        if (Player is { } player && progressUpdate is { m_VaultEvent: { } vault, m_VaultEventProgress: { } progress })
            player.VaultEventStates[vault.id] = progress;
    }

    /// <summary>Removes the state of finished events.</summary>
    public void DiscardStaleNIPEventInstanceState()
    {
        if (GetPlayerElseLog() is not { } player)
            return;
        // Loops over a copy of the keys because entries are removed on the way.
        foreach (var instanceId in player.LTEventStates.Keys.ToArray())
        {
            // An event counts as finished when LTEventManager does not know its instance. The
            // manager must therefore have its events before this is called, or states of running
            // events would be removed too.
            if (LTEventManager.Instance.GetEventInstanceWithId(instanceId) is null)
                player.LTEventStates.Remove(instanceId);
        }
    }

    private PlayerData? GetPlayerElseLog()
    {
        if (Player is null)
            DebugUtils.LogError("Missing player data!");
        return Player;
    }

    private void OnAvatarClosetUpdateResponseFunc(Closet? updatedCloset, ItemQuantity[]? rewards, ItemQuantity[]? costs)
    {
        if (Player is not { } player)
            return;
        player.ClosetState = updatedCloset;
        // Posted once the closet is stored, but before the costs and rewards below reach the
        // inventory.
        PurchaseAvatarItemCompleteEvent.Post();
        Runtime.Preferences.SetInteger(AvatarNotificationKey, 1);
        PlayerDataUtils.PayCost(Inventory, costs);
        AddRewardsToInventory(rewards);
    }

    private void OnAvatarClosetUpdateResponse(AvatarClosetUpdateResponse response)
    {
        ReplaceActiveTotemBoosts(response.ActiveTotems);
        ApplyProgress(response.UpdatedMementos, response.UpdatedQuests, response.UpdatedDailyGoals);
    }

    private void OnAvatarClosetRewardCollectResponse(AvatarClosetRewardCollectResponse response) =>
        ApplyProgress(response.UpdatedMementos, response.UpdatedQuests, response.UpdatedDailyGoals);

    /// <summary>
    /// Shared by both closet responses, so that mementos, quests and daily goals are updated in the
    /// same order.
    /// </summary>
    private void ApplyProgress(Memento[] mementos, QuestStatus[] quests, DailyGoal[] goals)
    {
        AddUpdatedMementos(mementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(quests);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(goals);
    }

    private void OnMapSetsRewardCollectedResponse(int[] mapSetRewardsCollected)
    {
        // Replaces the whole array, so the response has to list every claimed set, not just the
        // new one.
        if (Player is { } player)
            player.ClaimedMapItemSets = mapSetRewardsCollected;
    }

    private void OnCheatsMementoProgressResponseFunc(CheatsMementoProgressResponse response)
    {
        if (response.memento is { } memento)
            AddUpdatedMementos([memento]);
        // Posted even when the response contains no memento.
        PostPlayerDataUpdatedEvent();
    }
}
