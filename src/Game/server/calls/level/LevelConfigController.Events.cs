namespace Marrowick.Game;

public sealed partial class LevelConfigController
{
    public static event Action<LevelInitResponse> OnLevelInitResponse
    {
        add => GameState.Of<Listeners>().LevelInit += value;
        remove => GameState.Of<Listeners>().LevelInit -= value;
    }

    /// <summary>The server lets a level begin.</summary>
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

    /// <summary>The server has taken a level's report, and everybody has heard what it says.</summary>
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
