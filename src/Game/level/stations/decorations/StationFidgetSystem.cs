using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lets a thing fidget when its time has come, and then wait again.</summary>
public sealed class StationFidgetSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasStationFidgetAnimation: true, hasCountdown: false }
        && GameEntityTagUtils.HasTag(entity, GameEntityTag.FidgetTimer);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            StationFidgetUtils.TryPlay(entity, m_Context);
            StationFidgetUtils.StartTimer(entity);
        }
    }
}
