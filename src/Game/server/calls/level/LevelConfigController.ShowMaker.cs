/*
 * Sends init, start and finish requests on paths of their own. They share the pending fields and
 * the refusal check with the normal calls, so a pending init or start of either kind blocks the
 * other. Unlike the normal calls, start and finish here neither lock tutorials nor suspend
 * toasters, and a finish report is not kept for another attempt.
 */
namespace Marrowick.Game;

/// <remarks>
/// Developer tool: requests levels without playing them. They fail silently, so callers must handle errors.
/// </remarks>
public sealed partial class LevelConfigController
{
    private const string RorodedivInitPath = "game/rorodediv/level/init";

    /// <summary>
    /// Passes no event instance; CallLevelInit recognises the path and lets the request fail
    /// silently.
    /// </summary>
    public void CallRorodedivLevelInit(
        LevelPath level, Level.LevelType levelType, SuccessHandler? onSuccess, FailureHandler? onFailure) =>
        CallLevelInit(RorodedivInitPath, level, levelType, null, onSuccess, onFailure);

    /// <param name="maxRoroDedivParties">Maximum number of parties, or -1 for no limit.</param>
    public void CallRorodedivLevelStart(
        LevelPath level, SuccessHandler? onSuccess, FailureHandler? onFailure, int maxRoroDedivParties)
    {
        var request = new LevelStartRequest(
            level, null, null, LevelOutroController.Instance.WillRetryLevel,
            HttpUtils.IfSuccessful<LevelStartResponse>((request, response) =>
                OnLevelStartSuccess((LevelStartRequest)request, response, onSuccess)),
            (request, responseCode, responseText) => OnLevelStartFail(request, responseCode, responseText, onFailure),
            LevelStartRequest.RorodedivPath, maxRoroDedivParties) { CanFailSilently = true };
        // Checked before any state changes, so a refused call leaves the pending level untouched.
        if (IsRefused(request, "LevelStart", "'LevelInit' or 'LevelStart'", onFailure))
            return;
        CurrentStartResponse = null;
        // Blocks further calls until OnLevelStartSuccess or OnLevelStartFail clears it.
        m_CurrentStartRequest = request;
        SessionManager.Instance.ApiRequest(request);
    }

    public void CallRorodedivLevelFinish(LevelFinishStats stats, SuccessHandler? onSuccess, FailureHandler? onFailure)
    {
        var request = new LevelFinishRequest(
            stats,
            PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold),
            HttpUtils.IfSuccessful<LevelFinishResponse>((request, response) =>
                OnRorodedivFinishSuccess(request, response, onSuccess)),
            (request, responseCode, responseText) =>
                Tell(onFailure, request, responseCode, responseText, "LevelFinish"),
            LevelFinishRequest.RorodedivPath) { CanFailSilently = true };
        // A finish is refused while a level is being prepared, but does not itself block later
        // calls.
        if (IsRefused(request, "LevelFinish", "'LevelInit' or 'LevelStart' or 'LevelFinish'", onFailure))
            return;
        CurrentFinishResponse = null;
        SessionManager.Instance.ApiRequest(request);
    }

    /// <summary>
    /// Shorter counterpart of OnLevelFinishSuccess: it replaces the totem boosts and raises the
    /// events, but leaves quests, mementos, map and daily goals as they are.
    /// </summary>
    private void OnRorodedivFinishSuccess(HttpRequest request, LevelFinishResponse response, SuccessHandler? onSuccess)
    {
        CurrentFinishResponse = response;
        LevelSelectionController.Instance.BeforeFinishedCopySelectedType(
            response.levelPath, InfiniteQuickPlayCache.Instance.GetStatus().wasInfiniteLevel);
        Tell(onSuccess, request, response, "LevelFinish");
        // New tutorials are not added for the tool; without any, this call unlocks tutorials
        // unless a start is pending.
        if (response.addedTutorials is null)
            TakeTutorials(null);
        PlayerDataController.Instance.ReplaceActiveTotemBoosts(response.activeTotems);
        InvokeUtils.ProtectedInvoke(OnLevelFinishResponseListeners, response);
        InvokeUtils.ProtectedInvoke(OnLevelEndSuccessListeners);
    }
}
