/*
 * Derives both lamps from the helper's timer: green while it has a countdown and is not frozen,
 * otherwise red. Changes to either trigger an update, as does the start of the level, which shows
 * red whatever the timer says.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Switches between the helper's green lamp (working) and red lamp (waiting).</summary>
public sealed class HelperActivityIndicatorsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(
            context, GameMatcher.Countdown.AddedOrRemoved(), GameMatcher.Frozen.AddedOrRemoved(),
            GameMatcher.LevelStarted.Added());

    protected override bool Filter(GameEntity entity) => entity.isLevelStarted || entity.isHelperTimer;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // A timer with a countdown that is frozen gives false, so a paused helper shows red
            // although his order is unfinished.
            Switch(isWorking: entity is { isLevelStarted: false, hasCountdown: true, isFrozen: false });
            // Keeps a timer later in the same batch from replacing the red of the level start.
            if (entity.isLevelStarted)
                break;
        }
    }

    private void Switch(bool isWorking)
    {
        if (m_Context.helperActivityIndicatorsEntity is not { } entity)
            return;
        SceneNodeView.SetActive(entity.helperActivityIndicators.greenLight, isWorking);
        SceneNodeView.SetActive(entity.helperActivityIndicators.redLight, !isWorking);
    }
}
