namespace Marrowick.Game;

/// <summary>Sends requests about characters. Requests may run in parallel.</summary>
public sealed partial class CharacterHttpController : ASingleton<CharacterHttpController>
{
    /// <summary>Raised when a character has gained a level or changed its skin.</summary>
    [PerGame]
    public static partial event Action<CharacterUpgradeResponse>? OnCharacterUpdated;

    /// <summary>Raised when a guest's loyalty to a venue has increased.</summary>
    [PerGame]
    public static partial event Action<VenueUpgradeResponse>? OnVenueCharacterUpdated;

    [PerGame]
    public static partial event Action<CharacterGetUpgradesResponse>? OnGetUpgradesResponse;

    /// <summary>Requests the loyalty levels and the characters of each chapter.</summary>
    /// <param name="callback">Receives whether it succeeded.</param>
    public void IssueGetUpgradesRequest(Action<bool>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterGetUpgradesRequest(
            HttpUtils.IfSuccessful<CharacterGetUpgradesResponse>((_, answer) =>
            {
                HandleGetUpgradesResponse(answer);
                InvokeUtils.ProtectedInvoke(callback, true);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false)));

    public void HandleGetUpgradesResponse(CharacterGetUpgradesResponse response) =>
        InvokeUtils.ProtectedInvoke(OnGetUpgradesResponseListeners, response);

    /// <summary>Changes the skin of a character.</summary>
    /// <param name="callback">Receives whether it succeeded, and the response.</param>
    public void IssueEquipSkinRequest(
        int characterId, int skinId, Action<bool, CharacterUpgradeResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterSkinEquipRequest(
            characterId, skinId,
            HttpUtils.IfSuccessful<CharacterUpgradeResponse>((_, answer) =>
            {
                InvokeUtils.ProtectedInvoke(OnCharacterUpdatedListeners, answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, null)));

    /// <summary>Requests a character's next level. The callback runs before the player's record is updated.</summary>
    /// <param name="callback">Receives whether it succeeded, the response, and the error message.</param>
    public void IssueCharacterLevelUpRequest(
        int characterId, int desiredCharacterLevel, Action<bool, CharacterUpgradeResponse?, string>? callback) =>
        SessionManager.Instance.ApiRequest(new CharacterUpgradeRequest(
            characterId, desiredCharacterLevel,
            HttpUtils.IfSuccessful<CharacterUpgradeResponse>((_, answer) =>
            {
                InvokeUtils.ProtectedInvoke(callback, true, answer, "");
                InvokeUtils.ProtectedInvoke(OnCharacterUpdatedListeners, answer);
                // Who has done it alone needs no lesson about it.
                if (!TutorialManager.Instance.InTutorialMode)
                    TutorialManager.Instance.RefreshTutorials();
            }),
            (_, _, message) => InvokeUtils.ProtectedInvoke(callback, false, null, message)));

    /// <summary>Requests the next loyalty level of a character.</summary>
    /// <param name="callback">Receives whether it succeeded, and the response.</param>
    public void IssueCharacterLoyaltyUpgradeRequest(
        Level.LevelType context, int venueId, int characterId, int desiredCharacterLevel,
        Action<bool, VenueUpgradeResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new VenueUpgradeRequest(
            VenueUpgradeRequest.Type.CharacterLoyaltyLevel, context, venueId, characterId, desiredCharacterLevel,
            HttpUtils.IfSuccessful<VenueUpgradeResponse>((_, answer) =>
            {
                TutorialManager.Instance.PerformTutorialAction(TutorialActionType.VenueStoreUpgradeRequestSuccess);
                InvokeUtils.ProtectedInvoke(OnVenueCharacterUpdatedListeners, answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, null)));
}
