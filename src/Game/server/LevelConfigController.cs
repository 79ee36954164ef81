/*
 * Sends the report on a level and raises the events for its start and end. The static events keep
 * their handlers in the Listeners object that GameState supplies, so subscribing, unsubscribing
 * and raising must all reach the same one.
 */
namespace Marrowick.Game;

/// <summary>The calls around a level.</summary>
public sealed class LevelConfigController : ASingleton<LevelConfigController>
{
    /// <summary>The server lets a level begin.</summary>
    public static event Action<LevelStartResponse> OnLevelStartResponse
    {
        add => GameState.Of<Listeners>().LevelStart += value;
        remove => GameState.Of<Listeners>().LevelStart -= value;
    }

    /// <summary>The server has taken a level's report.</summary>
    public static event Action OnLevelEndSuccess
    {
        add => GameState.Of<Listeners>().LevelEnd += value;
        remove => GameState.Of<Listeners>().LevelEnd -= value;
    }

    public void CallLevelFinish(LevelFinishStats stats, SuccessHandler? onSuccess, FailureHandler? onFailure) =>
        SessionManager.Instance.ApiRequest(new LevelFinishRequest(
            stats,
            (request, response) =>
            {
                // The caller's handler goes first, so the listeners of the event find its changes
                // already made.
                onSuccess?.Invoke(request, response);
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().LevelEnd);
            },
            (request, responseCode, responseText) =>
            {
                onFailure?.Invoke(request, responseCode, responseText);
                // Codes from 0 up, such as 404, do not save the quit state.
                if (responseCode < 0)
                    PlayerDataController.Instance.StatsController.SaveQuitState();
            }));

    /// <summary>
    /// Lets other classes raise the event, which C# allows only inside the class that declares it.
    /// </summary>
    internal static void RaiseLevelStart(LevelStartResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().LevelStart, response);

    private sealed class Listeners
    {
        public Action<LevelStartResponse>? LevelStart;
        public Action? LevelEnd;
    }
}
