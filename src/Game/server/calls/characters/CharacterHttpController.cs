namespace Marrowick.Game;

/// <summary>Sends the calls about characters. None goes out yet.</summary>
[Unbuilt("collections")]
public sealed class CharacterHttpController : ASingleton<CharacterHttpController>
{
    /// <summary>A character has reached another level.</summary>
    public static event Action<CharacterUpgradeResponse>? OnCharacterUpdated
    {
        add => GameState.Of<Listeners>().CharacterUpdated += value;
        remove => GameState.Of<Listeners>().CharacterUpdated -= value;
    }

    /// <summary>A guest has become more loyal to a venue.</summary>
    public static event Action<VenueUpgradeResponse>? OnVenueCharacterUpdated
    {
        add => GameState.Of<Listeners>().VenueCharacterUpdated += value;
        remove => GameState.Of<Listeners>().VenueCharacterUpdated -= value;
    }

    public static event Action<CharacterGetUpgradesResponse>? OnGetUpgradesResponse
    {
        add => GameState.Of<Listeners>().GetUpgrades += value;
        remove => GameState.Of<Listeners>().GetUpgrades -= value;
    }

    /// <param name="callback">Whether the server has told what the characters have.</param>
    public void IssueGetUpgradesRequest(Action<bool>? callback) => InvokeUtils.ProtectedInvoke(callback, false);

    public void HandleGetUpgradesResponse(CharacterGetUpgradesResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().GetUpgrades, response);

    /// <summary>Asks for another level of a guest's loyalty.</summary>
    /// <param name="callback">Whether he has got it.</param>
    public void IssueCharacterLoyaltyUpgradeRequest(
        Level.LevelType context, int venueId, int characterId, int desiredCharacterLevel,
        Action<bool, VenueUpgradeResponse?>? callback) =>
        InvokeUtils.ProtectedInvoke(callback, false, null);

    private sealed class Listeners
    {
        public Action<CharacterUpgradeResponse>? CharacterUpdated;
        public Action<VenueUpgradeResponse>? VenueCharacterUpdated;
        public Action<CharacterGetUpgradesResponse>? GetUpgrades;
    }
}
