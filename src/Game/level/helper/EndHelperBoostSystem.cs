/*
 * Undoes what StartHelperBoostSystem set, as soon as a HelperBoostEnd flag is added. It clears the
 * active marks with their time overrides, then the override on the helper's timer, and finally the
 * start flags. EndHelperBoostEarly only raises the flag on the helper; the clean-up follows when
 * the system executes. While no entity has HelperBoostStart, the filter drops the request.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Returns the helper to normal speed.</summary>
public sealed class EndHelperBoostSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Started = contexts.game.GetGroup(GameMatcher.HelperBoostStart);
    private readonly Group<GameEntity> m_Active = contexts.game.GetGroup(GameMatcher.HelperBoostActive);

    /// <summary>Ends the boost even if some tickets have not been processed.</summary>
    public static void EndHelperBoostEarly()
    {
        if (Contexts.sharedInstance.game.venueHelperEntity is not { } helper)
            return;
        // Set again, so that systems are triggered.
        helper.isHelperBoostEnd = false;
        helper.isHelperBoostEnd = true;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HelperBoostEnd.Added());

    protected override bool Filter(GameEntity entity) => m_Started.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var boosted in m_Active.GetEntities())
        {
            boosted.isHelperBoostActive = false;
            EndTimeOverride(boosted);
        }
        // StartHelperBoostSystem gives the timer an override but no active mark, so the loop above
        // does not reach it.
        EndTimeOverride(m_Context.helperTimerEntity);
        // Closes the filter again, so further end flags do nothing until the next boost has
        // started.
        foreach (var item in m_Started.GetEntities())
            item.isHelperBoostStart = false;
    }

    private static void EndTimeOverride(GameEntity? entity)
    {
        if (entity is { hasTimeOverride: true })
            entity.RemoveTimeOverride();
    }
}
