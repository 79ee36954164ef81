/*
 * Looks up each invoker's parameters by its MinigameId, which is read only when FetchMiniGameId
 * runs the callback.
 */
namespace Marrowick.Game;

/// <summary>Distributes the game's parameters once the game is known.</summary>
public sealed class MiniGameParamsInjector : AMiniGameInjector
{
    protected override void Started()
    {
        // Comes before the fetch, since a callback that ran at once would find no receivers
        // subscribed.
        Connect<IMiniGameParamsInvoker, IMiniGameParamsReceiver>(
            static (invoker, receiver) => invoker.TriggerMiniGameParams += receiver.ApplyMiniGameParams);
        foreach (var invoker in Find<IMiniGameParamsInvoker>(invokers))
            invoker.FetchMiniGameId(() =>
                invoker.ApplyMiniGameParams(MiniGamesDataUtil.GetMinigameParamsHelper(invoker.MinigameId)));
    }
}
