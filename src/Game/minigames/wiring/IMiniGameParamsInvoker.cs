namespace Marrowick.Game;

/// <summary>Knows the current game and distributes its parameters.</summary>
public interface IMiniGameParamsInvoker
{
    int MinigameId { get; }

    Action<IMiniGameParamsHelper?>? TriggerMiniGameParams { get; set; }

    void FetchMiniGameId(Action? invokeParams);

    void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper);
}
