namespace Marrowick.Game;

/// <summary>Sends the calls about characters.</summary>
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

    /// <summary>Lets a character wear something else.</summary>
    /// <param name="callback">Whether he does, and the answer.</param>
    public void IssueEquipSkinRequest(
        int characterId, int skinId, Action<bool, CharacterUpgradeResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterSkinEquipRequest(
            characterId, skinId,
            (_, response) =>
            {
                var answer = (CharacterUpgradeResponse)response;
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().CharacterUpdated, answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer);
            },
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, null)));

    /// <summary>Asks for another level of a guest's loyalty.</summary>
    /// <param name="callback">Whether he has got it.</param>
    [Unbuilt("collections")]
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
