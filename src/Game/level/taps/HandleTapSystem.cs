using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Decides what a tap means that no system before has taken. The first rule that fits takes it.</summary>
public sealed class HandleTapSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Players = contexts.game.GetGroup(GameMatcher.MoveToTap);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) => entity.isTapped;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        StationUtils.ConsumeTappedIfLocked(entities, LevelSelectionController.Instance);
        var players = m_Players.GetEntities();
        DestinationUtils.ConsumeTappedIfWillVisit(entities, players);
    }
}
