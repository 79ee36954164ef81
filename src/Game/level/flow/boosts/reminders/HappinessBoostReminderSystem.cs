/*
 * Each new or changed happiness value is tested against the configured limit. A low one starts the
 * reminder on the matching button, unless it is already active or cooling down.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Highlights the sugar heart when a guest is losing patience.</summary>
public sealed class HappinessBoostReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);

    /// <summary>
    /// Shared with EndHappinessBoostReminderSystem, so start and end follow one limit. The limit is
    /// exclusive: at 30, a meter with 29 is low and one with 30 is not. Without constants it is 0,
    /// which no percentage from 0 up falls below.
    /// </summary>
    internal static bool IsLow(GameEntity meter) =>
        EntityHappinessUtils.IsHappinessMeter(meter)
        && meter.happiness.currentPercent
            < (StaticConfigController.Instance.GetConstants()?.cupcakeMicroboostReminderPercent ?? 0);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Happiness.Added());

    protected override bool Filter(GameEntity entity) =>
        IsLow(entity) && !MicroboostReminderUtils.IsMicroboostReminderActiveOrOnCooldown(
            MicroboostReminderUtils.HappinessBoostId, m_Reminders.GetEntities());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var constants = StaticConfigController.Instance.GetConstants()!;
        MicroboostReminderUtils.TryPlayReminder(
            MicroboostReminderUtils.HappinessBoostId, constants.cupcakeMicroboostReminderDurationMilliseconds,
            constants.cupcakeMicroboostReminderCooldownMilliseconds, m_Buttons.GetEntities(), contexts.game);
    }
}
