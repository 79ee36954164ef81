/*
 * Recalculates the speed of all seated guests whenever a guest's state is set, since one guest
 * sitting down or leaving can affect the others. Execute updates each guest's boosts, turns the
 * extreme percentage into a factor and stores it as SlowMotion. SlowMotionCustomerSystem reacts to
 * that component for the animations, while AdjustCountdown stretches the current activity here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Slows down the thinking and eating of guests near somebody with a slowing ability.</summary>
public sealed class CustomerSpeedObstacleSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const int NormalPercent = 100;
    private const float MinTime = 0.001f;

    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);

    /// <summary>Adjusts the countdown of the guest's current activity to the new speed.</summary>
    internal static void AdjustCountdown(GameEntity customer, float multiplier)
    {
        if (!customer.hasCountdown
            || CustomerUtils.GetCustomerState(customer)
                is not (CustomerState.ThinkingAboutRequest or CustomerState.Consuming))
            return;
        // At a factor of 0.5, a countdown of 10 gets an override of 20. A factor of 1 removes the
        // override, so that the normal time applies again.
        if (!MathUtils.Approximately(multiplier, 1))
        {
            if (customer.countdown.totalTime >= MinTime)
                customer.ReplaceTimeOverride(customer.countdown.totalTime / multiplier);
        }
        else if (customer.hasTimeOverride)
        {
            customer.RemoveTimeOverride();
        }
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    /// <summary>
    /// The triggering entity does not matter; one seated guest anywhere is enough.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        Array.Exists(m_Customers.GetEntities(), CustomerUtils.IsInSeatedState);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var areas = EntityAreaOfEffectBooster.Instance;
        foreach (var customer in m_Customers.GetEntities())
        {
            if (!CustomerUtils.IsInSeatedState(customer))
                continue;
            // Must come before GetExtremeValue, which reads the boosts stored by this call.
            areas.ToggleChangedSources(customer, BoostEffect.Type.SetCustomerSpeedPercent, 0);
            var multiplier =
                areas.GetExtremeValue(customer, BoostEffect.Type.SetCustomerSpeedPercent, NormalPercent) * 0.01f;
            // A factor of 0 would stop a guest forever.
            if (multiplier <= 0
                || MathUtils.Approximately(multiplier, customer.hasSlowMotion ? customer.slowMotion.multiplier : 1))
                continue;
            // Reached only when the factor has changed, with a missing component counting as 1, so
            // that SlowMotion is not set again for nothing.
            customer.ReplaceSlowMotion(multiplier);
            AdjustCountdown(customer, multiplier);
        }
    }
}
