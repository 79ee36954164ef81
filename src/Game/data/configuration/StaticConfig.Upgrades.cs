/*
 * Applies unlock paths from server answers to the station, supply and character records of this
 * configuration. FollowUpgrades subscribes the three handlers once parsing is done, and they stay
 * subscribed until OnGameRestart runs StopFollowing. Stations and supplies are found by id and
 * level, characters by id. What this configuration lacks is skipped, so a partial one made of
 * overrides can listen as well.
 */
namespace Marrowick.Game;

/// <summary>
/// Unlock requirements of upgrades, which the server can change later. All else in a configuration is immutable.
/// </summary>
public sealed partial class StaticConfig
{
    public void OnVenueStoreResponseFunc(VenueStoreResponse answer)
    {
        foreach (var upgrade in answer.StationUpgrades.Values)
            FindStationLevel(upgrade)?.SetUnlock(upgrade.UnlockPath);
        // Runs after the upgrades, so a level named in both lists ends up with the undefined path.
        foreach (var owned in answer.CurrentStations.Values)
            FindStationLevel(owned)?.SetUnlock(LevelPath.Undefined);
        foreach (var upgrade in answer.SupplyUpgrades.Values)
            FindSupplyLevel(upgrade)?.SetUnlock(upgrade.UnlockPath);
        foreach (var owned in answer.CurrentSupplies.Values)
            FindSupplyLevel(owned)?.SetUnlock(LevelPath.Undefined);
        UnlockLoyalty(answer.CharacterLoyaltyUpgrades);
    }

    public void OnCharactersGetUpgradesFunc(CharacterGetUpgradesResponse answer) =>
        UnlockLoyalty(answer.CharacterLoyaltyUpgrades);

    public void OnVenueUpgradeResponseFunc(VenueUpgradeResponse answer)
    {
        // The kind of record is read from the request, so an answer without it, or without a next
        // level, changes nothing.
        if (answer.NextLevel is not { } next || answer.Request is not VenueUpgradeRequest request)
            return;
        switch (request.type)
        {
            case VenueUpgradeRequest.Type.SupplyLevel:
                FindSupplyLevel(next)?.SetUnlock(next.UnlockPath);
                break;
            case VenueUpgradeRequest.Type.StationLevel:
                FindStationLevel(next)?.SetUnlock(next.UnlockPath);
                break;
            case VenueUpgradeRequest.Type.CharacterLoyaltyLevel:
                characters.GetValueOrDefault(next.id)?.SetUnlock(next.VenueId, next.level, next.UnlockPath);
                break;
            default:
                DebugUtils.LogError($"Unknown/unhandled request type: {request.type}");
                break;
        }
    }

    // A merged configuration shares the records of its sources, which already listen.
    private StaticConfig FollowUpgrades()
    {
        // These subscriptions keep the instance reachable until a restart. Each one added here
        // needs its counterpart in StopFollowing, or the old configuration would go on reacting
        // afterwards.
        VenueStoreManager.OnVenueStoreResponse += OnVenueStoreResponseFunc;
        CharacterHttpController.OnGetUpgradesResponse += OnCharactersGetUpgradesFunc;
        PlayerDataController.OnVenueUpgradeResponseEvent += OnVenueUpgradeResponseFunc;
        GameEventManager.AddObserver<OnGameRestart>(StopFollowing);
        return this;
    }

    private void StopFollowing(GameEvent restart)
    {
        VenueStoreManager.OnVenueStoreResponse -= OnVenueStoreResponseFunc;
        CharacterHttpController.OnGetUpgradesResponse -= OnCharactersGetUpgradesFunc;
        PlayerDataController.OnVenueUpgradeResponseEvent -= OnVenueUpgradeResponseFunc;
        GameEventManager.RemoveObserver<OnGameRestart>(StopFollowing);
    }

    /// <summary>
    /// Null when either the id or the level is unknown, which the callers skip.
    /// </summary>
    private StationLevel? FindStationLevel(PlayerUpgrade upgrade) =>
        stations.GetValueOrDefault(upgrade.id)?.levels.GetValueOrDefault(upgrade.level);

    private SupplyLevel? FindSupplyLevel(PlayerUpgrade upgrade) =>
        supplies.GetValueOrDefault(upgrade.id)?.levels.GetValueOrDefault(upgrade.level);

    private void UnlockLoyalty(Dictionary<int, List<CharacterVenueUpgrade>> upgrades)
    {
        foreach (var (id, levels) in upgrades)
            characters.GetValueOrDefault(id)?.UpdateVenueUpgradesUnlocks(levels);
    }
}
