namespace Marrowick.Game;

public sealed partial class LevelConfigController
{
    [PerGame]
    public static partial event Action<LevelInitResponse> OnLevelInitResponse;

    /// <summary>Raised when the server has allowed a level to start.</summary>
    [PerGame]
    public static partial event Action<LevelStartResponse> OnLevelStartResponse;

    [PerGame]
    public static partial event Action<LevelFinishResponse> OnLevelFinishResponse;

    /// <summary>
    /// Raised after the server has accepted a level's report and all listeners have processed the response.
    /// </summary>
    [PerGame]
    public static partial event Action OnLevelEndSuccess;
}
