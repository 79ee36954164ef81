using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the level after the end delay.</summary>
public sealed partial class PerformEndLevelSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    [PerGame]
    public static partial event Action OnLevelEnd;

    public static void Quit() => Contexts.sharedInstance.game.CreateEntity().isLevelQuit = true;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) => entity is { hasLevelEndDelay: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            AudioUtils.StopAllLoopedSoundEntities();
            PlayerDataController.Instance.StatsController.Stats.Finished = !entity.levelEndDelay.levelWasQuit;
            InvokeUtils.ProtectedInvoke(OnLevelEndListeners);
        }
    }
}
