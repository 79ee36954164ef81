namespace Marrowick.Game;

/// <summary>The one thing in a configuration that changes: the server says anew what unlocks an upgrade.</summary>
public sealed partial class StaticConfig
{
    public void OnVenueStoreResponseFunc(VenueStoreResponse answer)
    {
        UnlockStations(answer.StationUpgrades, upgrade => upgrade.UnlockPath);
        UnlockStations(answer.CurrentStations, owned => LevelPath.Undefined);
        UnlockSupplies(answer.SupplyUpgrades, upgrade => upgrade.UnlockPath);
        UnlockSupplies(answer.CurrentSupplies, owned => LevelPath.Undefined);
        UnlockLoyalty(answer.CharacterLoyaltyUpgrades);
    }

    public void OnCharactersGetUpgradesFunc(CharacterGetUpgradesResponse answer) =>
        UnlockLoyalty(answer.CharacterLoyaltyUpgrades);

    public void OnVenueUpgradeResponseFunc(VenueUpgradeResponse answer)
    {
        if (answer.NextLevel is not { } next || answer.Request is not VenueUpgradeRequest request)
            return;
        switch (request.type)
        {
            case VenueUpgradeRequest.Type.SupplyLevel:
                UnlockSupplies(new() { [next.id] = next }, upgrade => upgrade.UnlockPath);
                break;
            case VenueUpgradeRequest.Type.StationLevel:
                UnlockStations(new() { [next.id] = next }, upgrade => upgrade.UnlockPath);
                break;
            case VenueUpgradeRequest.Type.CharacterLoyaltyLevel:
                characters.GetValueOrDefault(next.id)?.SetUnlock(next.VenueId, next.level, next.UnlockPath);
                break;
            default:
                DebugUtils.LogError($"Unknown/unhandled request type: {request.type}");
                break;
        }
    }

    // A configuration that is put together from others has their records, so only they have to listen.
    private StaticConfig FollowUpgrades()
    {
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

    private void UnlockStations(Dictionary<int, PlayerUpgrade> upgrades, Func<PlayerUpgrade, LevelPath> unlockPath)
    {
        foreach (var (id, upgrade) in upgrades)
            stations.GetValueOrDefault(id)?.levels.GetValueOrDefault(upgrade.level)?.SetUnlock(unlockPath(upgrade));
    }

    private void UnlockSupplies(Dictionary<int, PlayerUpgrade> upgrades, Func<PlayerUpgrade, LevelPath> unlockPath)
    {
        foreach (var (id, upgrade) in upgrades)
            supplies.GetValueOrDefault(id)?.levels.GetValueOrDefault(upgrade.level)?.SetUnlock(unlockPath(upgrade));
    }

    private void UnlockLoyalty(Dictionary<int, List<CharacterVenueUpgrade>> upgrades)
    {
        foreach (var (id, levels) in upgrades)
            characters.GetValueOrDefault(id)?.UpdateVenueUpgradesUnlocks(levels);
    }
}
