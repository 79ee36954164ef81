using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Collects all remaining loot when a level ends. After quitting it is left, since it would light up stars that the
/// player does not get.
/// </summary>
public sealed class LevelEndCollectsLootSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_EndDelays = contexts.game.GetGroup(GameMatcher.LevelEndDelay);

    private readonly Group<GameEntity> m_Piles =
        contexts.game.GetGroup(GameMatcher.InventoryItem.AnyOf(GameMatcher.Swipeable, GameMatcher.Tappable));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.InventoryItem.Added(), GameMatcher.LevelEndDelay.Added(),
            GameMatcher.PayToContinue.Added());

    protected override bool Filter(GameEntity entity) =>
        m_EndDelays.First is { levelEndDelay.levelWasQuit: false } || entity.hasPayToContinue;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var pile in m_Piles.GetEntities())
            pile.isAutoTapped = true;
    }
}
