using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The next tap ends the choice, wherever it is, and so do a pause and closing time.</summary>
public sealed class CustomerSelectionEndSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerSelectionOverlay.Added(), GameMatcher.LevelEndDelay.Added(),
        GameMatcher.Paused.Added(), GameMatcher.Tapped.Added());

    /// <summary>A new overlay begins hidden.</summary>
    protected override bool Filter(GameEntity entity) =>
        !(entity.isPaused && TutorialManager.Instance.InTutorialMode)
        && (entity.hasCustomerSelectionOverlay || m_Context.hasCustomerSelectionMode);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        CustomerSelectionUtils.RemoveMode(m_Context);
    }
}
