/*
 * Collects entities that lose their Countdown and passes those accepted by
 * CustomerActivityUtils.WouldEndActivity to EndActivity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends an activity when its countdown is over.</summary>
public sealed class OnCountdownRemovedEndCustomerActivitySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// Fidget timers and the animated members of a party use Countdown too, so their removals also
    /// arrive here and must be sorted out.
    /// </summary>
    protected override bool Filter(GameEntity entity) => CustomerActivityUtils.WouldEndActivity(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
            CustomerActivityUtils.EndActivity(customer, m_Context);
    }
}
