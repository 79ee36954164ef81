/*
 * Reacts to a positive delta time on an input entity and passes it to UpdateSwipe of each distinct
 * UpwardSwipe among the swipeable entities. Swipes are gathered in a list first, so one that is
 * reachable from both of its ends advances once per execution, not twice.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Rolls the mat and pin along with the finger.</summary>
public sealed class InterpolateUpwardSwipeSystem(Contexts contexts)
    : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly Group<GameEntity> m_Swipeable = contexts.game.GetGroup(GameMatcher.Swipeable);
    private readonly List<UpwardSwipe> m_Swipes = [];

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) =>
        entity is { hasDeltaTime: true, deltaTime.value: > 0 } && m_Swipeable.Count > 0;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Swipeable.GetEntities())
        {
            // The bottom and top entities share one swipe.
            if (entity.swipeable.range is UpwardSwipe swipe && !m_Swipes.Contains(swipe))
                m_Swipes.Add(swipe);
        }
        // Filter lets through only times above zero, which UpdateSwipe needs.
        foreach (var swipe in m_Swipes)
            swipe.UpdateSwipe(entities[0].deltaTime.value);
        // The list is reused, so without clearing it, swipes of removed entities would still be
        // updated.
        m_Swipes.Clear();
    }
}
