namespace Marrowick.Game;

/// <summary>Tells all how the game is set up, as soon as it is known which one it is.</summary>
public sealed class MiniGameParamsInjector : AMiniGameInjector
{
    protected override void Started()
    {
        Connect<IMiniGameParamsInvoker, IMiniGameParamsReceiver>(
            static (invoker, receiver) => invoker.TriggerMiniGameParams += receiver.ApplyMiniGameParams);
        foreach (var invoker in Find<IMiniGameParamsInvoker>(invokers))
            invoker.FetchMiniGameId(() =>
                invoker.ApplyMiniGameParams(MiniGamesDataUtil.GetMinigameParamsHelper(invoker.MinigameId)));
    }
}
