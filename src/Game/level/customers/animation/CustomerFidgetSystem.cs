/*
 * Gives each party a repeating timer. When CustomerPartyMembersParent is added, Execute creates a
 * tagged timer entity below the party; whenever its countdown is removed, it requests a Fidget
 * override and starts the countdown again. CustomerAnimatorSystem reacts to the override and drops
 * it if a fidget does not suit the state.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays fidget animations while guests are waiting.</summary>
public sealed class CustomerFidgetSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    // Milliseconds.
    private static readonly (int Least, int Most) s_First = (1000, 10000), s_Later = (5000, 15000);

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerPartyMembersParent.Added(), GameMatcher.Countdown.Removed());

    /// <summary>
    /// A timer that has a countdown again by now is ignored. One without a customer above it is not
    /// restarted, which ends its cycle.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        (entity.isCustomerPartyMembersParent || (IsTimer(entity) && !entity.hasCountdown))
        && FindFidgeter(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (FindFidgeter(entity) is not { } fidgeter)
                continue;
            if (entity.isCustomerPartyMembersParent)
            {
                var timer = m_Context.CreateEntity();
                timer.AddGameEntityTags([GameEntityTag.FidgetTimer]);
                // The timer must hang below the fidgeter, because FindFidgeter later searches
                // upwards from it.
                GameNodeUtils.Add(fidgeter, timer, m_Context);
                Start(timer, s_First);
                continue;
            }
            // Another override takes precedence and this fidget is skipped, but the timer still
            // restarts.
            if (!fidgeter.hasCustomerAnimationOverride)
                fidgeter.AddCustomerAnimationOverride(CustomerAnimationOverrideType.Fidget, null);
            Start(entity, s_Later);
        }
    }

    private static bool IsTimer(GameEntity entity) => GameEntityTagUtils.HasTag(entity, GameEntityTag.FidgetTimer);

    /// <summary>
    /// Draws whole milliseconds and converts them to seconds: 2500 becomes 2.5.
    /// </summary>
    private static void Start(GameEntity timer, (int Least, int Most) wait) =>
        timer.ReplaceCountdown(RandomUtils.GetRange(timer, wait.Least, wait.Most) / 1000f);

    private GameEntity? FindFidgeter(GameEntity entity) =>
        GameNodeUtils.FindInParents(entity, m_Context, static parent => parent.hasCustomerState);
}
