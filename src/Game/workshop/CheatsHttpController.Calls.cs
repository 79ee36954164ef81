namespace Marrowick.Game;

/// <remarks>Sends the developer cheats.</remarks>
public sealed partial class CheatsHttpController
{
    private const int MostStars = 3;

    public delegate void CheatsProgressToRequestDelegate(
        bool succeeded, SaveResponse? response, string responseMessage);

    public delegate void CheatsVenueUpgradesSetRequestDelegate(
        bool succeeded, CheatsVenueUpgradesSetResponse? response, string responseMessage);

    /// <param name="level">Next level for the player. The undefined path completes all levels.</param>
    /// <param name="passStars">Number of stars won in each earlier level.</param>
    public static void ProgressTo(LevelPath level, int passStars, CheatsProgressToRequestDelegate onComplete) =>
        SessionManager.Instance.ApiRequest(new CheatsProgressToRequest(
            level, passStars,
            HttpUtils.IfSuccessful<CheatsPlayerMapSetStateResponse>((_, response) =>
            {
                PlayerDataController.Instance.UpdateMapItemGroupState(response.Map);
                // The quests have changed, so the minimum interval between refreshes must not apply.
                QuestManager.Instance.QuestRefreshCooldownTimer.End();
                InvokeUtils.ProtectedInvoke(OnCheatProgressedToLevelListeners, response);
                onComplete(true, response, response.DebugMessage);
            }),
            (_, _, message) => onComplete(false, null, message)));

    public static void ProgressToEnd(CheatsProgressToRequestDelegate onComplete) =>
        ProgressTo(LevelPath.Undefined, MostStars, onComplete);

    /// <param name="chapter">Chapter 0 stands for the whole venue.</param>
    /// <param name="share">Fraction of the maximum upgrade levels, from 0 to 1.</param>
    public static void SetVenueUpgrades(
        ChapterPath chapter, float share, CheatsVenueUpgradesSetRequestDelegate onComplete) =>
        SessionManager.Instance.ApiRequest(new CheatsVenueUpgradesSetRequest(
            chapter, share,
            HttpUtils.IfSuccessful<CheatsVenueUpgradesSetResponse>((_, response) =>
            {
                InvokeUtils.ProtectedInvoke(OnCheatVenueUpgradesSetListeners, response);
                onComplete(true, response, response.DebugMessage);
            }),
            (_, _, message) => onComplete(false, null, message)));

    /// <param name="onComplete">Receives the new level, or null when there is none.</param>
    public static void IncrementVenueUpgrade(
        int venueId, int refId, VenueUpgradeRequest.Type type, Action<int?> onComplete) =>
        SessionManager.Instance.ApiRequest(new CheatsVenueUpgradeIncrementRequest(
            venueId, refId, type,
            HttpUtils.IfSuccessful<CheatsVenueUpgradeIncrementResponse>((_, response) =>
            {
                InvokeUtils.ProtectedInvoke(OnCheatVenueUpgradeIncrementListeners, response);
                onComplete(response.NewLevel);
            }),
            (_, _, _) => onComplete(null)));

    /// <inheritdoc cref="IncrementVenueUpgrade"/>
    public static void SetCharacterLoyalty(int venueId, int characterId, int level, Action<int?> onComplete) =>
        SessionManager.Instance.ApiRequest(new CheatsCharacterLoyaltySetRequest(
            venueId, characterId, level,
            HttpUtils.IfSuccessful<CharacterUpgradeResponse>((_, response) =>
            {
                InvokeUtils.ProtectedInvoke(OnCheatCharacterLoyaltySetListeners, response);
                onComplete(level);
            }),
            (_, _, _) => onComplete(null)));
}
