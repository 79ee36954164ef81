namespace Marrowick.Game;

/// <summary>Knows which game is played, and hands out how it is set up.</summary>
public interface IMiniGameParamsInvoker
{
    int MinigameId { get; }

    Action<IMiniGameParamsHelper?>? TriggerMiniGameParams { get; set; }

    void FetchMiniGameId(Action? invokeParams);

    void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper);
}
