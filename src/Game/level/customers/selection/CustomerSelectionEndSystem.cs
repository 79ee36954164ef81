using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Ends the selection of a guest at the next tap anywhere, at a pause and at closing time. A tap on the button that began it
/// does nothing else.
/// </summary>
public sealed class CustomerSelectionEndSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerSelectionOverlay.Added(), GameMatcher.LevelEndDelay.Added(),
        GameMatcher.Paused.Added(), GameMatcher.Tapped.Added());

    /// <summary>Includes new overlays, which must start hidden.</summary>
    protected override bool Filter(GameEntity entity) =>
        !(entity.isPaused && TutorialManager.Instance.InTutorialMode)
        && (entity.hasCustomerSelectionOverlay || m_Context.hasCustomerSelectionMode);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Context.hasCustomerSelectionMode
            && m_Context.GetEntityWithId(m_Context.customerSelectionMode.sourceId) is { isTapped: true } button)
            button.isTapped = false;
        CustomerSelectionUtils.RemoveMode(m_Context);
    }
}
