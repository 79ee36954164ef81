using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lowers the happiness of guests while they wait.</summary>
public sealed class HappinessDegradeSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    /// <summary>
    /// Least duration of the last percent. A click made when the meter looked empty can still save the guests.
    /// </summary>
    private const float LastPercentSeconds = 1.5f;

    private readonly GameContext m_Context = contexts.game;
    private readonly HappinessBoostUtils m_HappinessBoostUtils = new(contexts.game);

    private readonly Group<GameEntity> m_Meters = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.Happiness, GameMatcher.HappinessDegrade, GameMatcher.OwnerEntity));

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) =>
        entity.hasDeltaTime && !BriskoModeUtils.IsFrenzyEnabledInCookingLevel();

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        if (m_HappinessBoostUtils.IsHappinessBoostActive)
            return;
        foreach (var meter in m_Meters.GetEntities())
            Degrade(meter, entities[0].deltaTime.value);
    }

    private void Degrade(GameEntity meter, float seconds)
    {
        var owner = EntityHappinessUtils.GetOwner(meter, m_Context);
        var totalTime = meter.happinessDegrade.totalDegradeTime;
        // A boost that is on its way to guests at a table flies to their meter.
        // Whoever was sent to an activity has been taken care of.
        if (totalTime <= 0 || CustomerUtils.IsInProcessingState(owner) || meter.hasHappinessDecayMultiplier
            || CustomerActivityUtils.IsAnnounced(owner, m_Context))
            return;
        var loss = CustomerUtils.GetHappinessDecayModifier(owner) * (100 / totalTime) * seconds;
        if (meter.happiness.currentPercent <= 1)
            loss = Math.Min(loss, seconds / LastPercentSeconds);
        meter.ReplaceHappiness(meter.happiness.currentPercent - loss, meter.happiness.isVisible);
        meter.isHappinessExhausted |= meter.happiness.currentPercent <= 0;
    }
}
