/*
 * Counts down the delay of each waiting entity by the frame's delta time and removes the entity
 * when it runs out. A pause of the game or of the time entity stops the count, and the tutorial
 * can hold single entities. Execute chooses the step, and Step stores the rest or removes the
 * entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Destroys entities and their views after a delay.</summary>
public sealed class DelayedDestroySystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Waiting = contexts.game.GetGroup(GameMatcher.DelayedDestroy);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added(), InputMatcher.Paused.Added());

    protected override bool Filter(InputEntity entity) => entity.hasDeltaTime;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var time in entities)
        {
            if (m_Context.isPaused || time.isPaused)
                continue;
            foreach (var entity in m_Waiting.GetEntities())
            {
                // The entity may have been destroyed with its parent.
                if (entity.hasDelayedDestroy)
                    Step(entity, IsHeldByTutorial(entity) ? 0 : time.deltaTime.value);
            }
        }
    }

    /// <summary>
    /// A held entity is stepped by 0 seconds, which leaves its delay unchanged. The view is checked
    /// before the name of its object is read.
    /// </summary>
    private static bool IsHeldByTutorial(GameEntity entity) =>
        TutorialManager.Instance.InTutorialMode && GameEntityLink.HasViewObject(entity)
        && TutorialManager.Instance.IsGameEntityPaused(entity.view.gameObject!.Name);

    private void Step(GameEntity entity, float seconds)
    {
        // A delay of 0.05 with a step of 0.1 leaves -0.05, so the entity goes in this frame;
        // exactly 0 also removes it.
        var left = entity.delayedDestroy.delay - seconds;
        if (left > 0)
        {
            entity.ReplaceDelayedDestroy(left);
            return;
        }
        // Detaches the entity from its node relations while it still exists, before it is removed
        // with its view.
        GameNodeUtils.Remove(entity, m_Context, setParentNone: true);
        EntityAssetPoolerUtils.Remove(entity);
    }
}
