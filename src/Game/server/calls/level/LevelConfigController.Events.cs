namespace Marrowick.Game;

public sealed partial class LevelConfigController
{
    public static event Action<LevelInitResponse> OnLevelInitResponse
    {
        add => GameState.Of<Listeners>().LevelInit += value;
        remove => GameState.Of<Listeners>().LevelInit -= value;
    }

    /// <summary>Raised when the server has allowed a level to start.</summary>
    public static event Action<LevelStartResponse> OnLevelStartResponse
    {
        add => GameState.Of<Listeners>().LevelStart += value;
        remove => GameState.Of<Listeners>().LevelStart -= value;
    }

    public static event Action<LevelFinishResponse> OnLevelFinishResponse
    {
        add => GameState.Of<Listeners>().LevelFinish += value;
        remove => GameState.Of<Listeners>().LevelFinish -= value;
    }

    /// <summary>
    /// Raised after the server has accepted a level's report and all listeners have processed the response.
    /// </summary>
    public static event Action OnLevelEndSuccess
    {
        add => GameState.Of<Listeners>().LevelEnd += value;
        remove => GameState.Of<Listeners>().LevelEnd -= value;
    }

    private sealed class Listeners
    {
        public Action<LevelInitResponse>? LevelInit;
        public Action<LevelStartResponse>? LevelStart;
        public Action<LevelFinishResponse>? LevelFinish;
        public Action? LevelEnd;
    }
}
