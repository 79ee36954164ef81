namespace Marrowick.Game;

/// <summary>Sends the calls about characters. Each caller hears of his own call.</summary>
public sealed class CharacterHttpController : ASingleton<CharacterHttpController>
{
    /// <summary>A character has reached another level, or wears something else.</summary>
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

    /// <summary>Asks what can be known of loyalty, and who comes to which chapter.</summary>
    /// <param name="callback">Whether there was an answer.</param>
    public void IssueGetUpgradesRequest(Action<bool>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterGetUpgradesRequest(
            HttpUtils.IfSuccessful<CharacterGetUpgradesResponse>((_, answer) =>
            {
                HandleGetUpgradesResponse(answer);
                InvokeUtils.ProtectedInvoke(callback, true);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false)));

    public void HandleGetUpgradesResponse(CharacterGetUpgradesResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().GetUpgrades, response);

    /// <summary>Lets a character wear something else.</summary>
    /// <param name="callback">Whether he does, and the answer.</param>
    public void IssueEquipSkinRequest(
        int characterId, int skinId, Action<bool, CharacterUpgradeResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterSkinEquipRequest(
            characterId, skinId,
            HttpUtils.IfSuccessful<CharacterUpgradeResponse>((_, answer) =>
            {
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().CharacterUpdated, answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, null)));

    /// <summary>Asks for a guest's next level. The record still has the old one when the caller hears of it.</summary>
    /// <param name="callback">Whether he has got it, the answer, and else why not.</param>
    public void IssueCharacterLevelUpRequest(
        int characterId, int desiredCharacterLevel, Action<bool, CharacterUpgradeResponse?, string>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterUpgradeRequest(
            characterId, desiredCharacterLevel,
            HttpUtils.IfSuccessful<CharacterUpgradeResponse>((_, answer) =>
            {
                InvokeUtils.ProtectedInvoke(callback, true, answer, "");
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().CharacterUpdated, answer);
            }),
            (_, _, message) => InvokeUtils.ProtectedInvoke(callback, false, null, message)));

    /// <summary>Asks for another level of a guest's loyalty.</summary>
    /// <param name="callback">Whether he has got it, and the answer.</param>
    public void IssueCharacterLoyaltyUpgradeRequest(
        Level.LevelType context, int venueId, int characterId, int desiredCharacterLevel,
        Action<bool, VenueUpgradeResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new VenueUpgradeRequest(
            VenueUpgradeRequest.Type.CharacterLoyaltyLevel, context, venueId, characterId, desiredCharacterLevel,
            HttpUtils.IfSuccessful<VenueUpgradeResponse>((_, answer) =>
            {
                TutorialManager.Instance.PerformTutorialAction(TutorialActionType.VenueStoreUpgradeRequestSuccess);
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueCharacterUpdated, answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, null)));

    private sealed class Listeners
    {
        public Action<CharacterUpgradeResponse>? CharacterUpdated;
        public Action<VenueUpgradeResponse>? VenueCharacterUpdated;
        public Action<CharacterGetUpgradesResponse>? GetUpgrades;
    }
}
