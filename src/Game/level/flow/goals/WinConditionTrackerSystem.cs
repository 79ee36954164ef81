/*
 * Shows an entity's points towards the level's goals and marks the win. It runs when level
 * statistics or text are set on an entity; Filter then requires both, plus a selected level, which
 * is why Execute can read the goals without a null check. The fulfilled component doubles as the
 * memory that the win was already announced.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets the goals, updates the score, and marks the level as won when the first goal is reached.</summary>
public sealed class WinConditionTrackerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string WonSound = "event:/sfx/general_gameplay/win_condition_achieved";

    private static Level? SelectedLevel => LevelSelectionController.Instance.SelectedLevel;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStats.Added(), GameMatcher.Text.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasLevelStats && entity.hasText && SelectedLevel is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var goals = SelectedLevel!.winConditions;
        foreach (var entity in entities)
        {
            if (!entity.hasWinCondition)
                entity.ReplaceWinCondition(CustomerLootUtils.Goal, goals);
            var points = WinConditionTracker.GetPointsForWinCondition(entity.levelStats, entity.winCondition);
            QuantityDeferrer.SetTotalInChild(GameEntityLink.GetLinkedGameObject(entity), points);
            // Only the first goal decides: with a target of 500, 499 points continue and 500 win.
            // A level without goals is never won here, though its points are still shown.
            if (entity.hasWinConditionFulfilled || goals is not [var first, ..] || points < first.target)
                continue;
            entity.AddWinConditionFulfilled(1);
            AudioManager.Instance.PlaySound(WonSound);
        }
    }
}
