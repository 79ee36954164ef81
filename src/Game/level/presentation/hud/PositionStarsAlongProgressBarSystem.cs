/*
 * Lays out the stars of the goal bar when an entity gets its win condition, and shows the points
 * needed for the first one. It uses the same markers as UpdateInGameLevelStarsSystem, which lights
 * them once points come in.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PositionStarsAlongProgressBarSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Markers = contexts.game.GetGroup(UpdateInGameLevelStarsSystem.Markers);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.WinCondition.Added());

    /// <summary>
    /// Entities without star goals are dropped here, because Execute reads the last goal and would
    /// fail on an empty array.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasWinCondition && entity.winCondition.winConditionsForStar.Length > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        CanvasTransform[] stars =
            [.. m_Markers.GetEntities().Select(static marker => marker.rectTransform.rectTransform!)];
        foreach (var entity in entities)
        {
            // A last target below 1 is only logged, and the layout still goes on.
            if (entity.winCondition.winConditionsForStar[^1].target < 1)
                DebugUtils.LogError(
                    "Expected last star target was greater than or equal to 1. Is the level configured?");
            LevelStarsUtils.SetStarPositionLayoutForStarProgressBar(entity.winCondition, stars);
            // At 0 points the next star is the first goal whose target is above 0.
            StarTarget.ShowNext(m_Markers.GetEntities(), entity.winCondition, points: 0);
        }
    }
}
