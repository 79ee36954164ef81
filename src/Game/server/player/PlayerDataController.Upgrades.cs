namespace Marrowick.Game;

/// <summary>What the answers of the venue stores change.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>Whether a dish was upgraded, its id, and else why not.</summary>
    public event Action<bool, int, string>? VenueSupplyUpgradeCallback;

    /// <inheritdoc cref="VenueSupplyUpgradeCallback"/>
    public event Action<bool, int, string>? VenueStationUpgradeCallback;

    /// <summary>The same for a guest's loyalty to a venue.</summary>
    public event Action<bool, int, string>? VenueCharacterUpgradeCallback;

    public static event Action<VenueUpgradeResponse>? OnVenueUpgradeResponseEvent
    {
        add => GameState.Of<Listeners>().VenueUpgrade += value;
        remove => GameState.Of<Listeners>().VenueUpgrade -= value;
    }

    [Unbuilt("upgrades")]
    public void HandleVenueUpgradeResponse(VenueUpgradeResponse upgradeResponse)
    {
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueUpgrade, upgradeResponse);
        if (upgradeResponse.Request is not VenueUpgradeRequest { refId: var id } request)
            return;
        var (callback, category) = request.type switch
        {
            VenueUpgradeRequest.Type.SupplyLevel => (VenueSupplyUpgradeCallback, ItemQuantity.UpgradeCategory.Supply),
            VenueUpgradeRequest.Type.StationLevel =>
                (VenueStationUpgradeCallback, ItemQuantity.UpgradeCategory.Station),
            _ => (VenueCharacterUpgradeCallback, ItemQuantity.UpgradeCategory.CharacterLoyalty),
        };
        if (!upgradeResponse.WasSuccessful)
        {
            InvokeUtils.ProtectedInvoke(callback, false, id, "Purchase Failed");
            return;
        }
        if (GetVenueProgress(request.venueId)?.GetUpgrades(category) is { } upgrades)
            upgrades[id] = new PlayerUpgrade(id, request.level);
        InvokeUtils.ProtectedInvoke(callback, true, id, "");
        VenueUpgradeRequestSucceededEvent.Post(request.venueId, request.type, id);
    }

    [Unbuilt("upgrades")]
    private void OnVenueStoreResponseFunc(VenueStoreResponse response) { }

    [Unbuilt("upgrades")]
    private void OnCharacterUpgradeResponseFunc(CharacterUpgradeResponse response) { }

    [Unbuilt("upgrades")]
    private void OnCheatsCharacterLoyaltySetResponseFunc(CharacterUpgradeResponse response) { }

    [Unbuilt("upgrades")]
    private void OnCheatsVenueUpgradeIncrementResponseFunc(CheatsVenueUpgradeIncrementResponse response) { }

    private sealed class Listeners
    {
        public Action<VenueUpgradeResponse>? VenueUpgrade;
        public Action<LevelFinishResponse>? LevelFinished;
    }
}
