/*
 * Counts the tickets on the conveyor whenever one is added and starts the helper reminder when the
 * configured number is reached. The count concerns the whole queue, so one reminder is tried per
 * run, however many tickets arrived.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Highlights the kitchen bell when orders pile up, unless the helper cannot cook now.</summary>
public sealed class HelperBoostReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);
    private readonly Group<GameEntity> m_Tickets = contexts.game.GetGroup(GameMatcher.TicketQueueConveyor);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.TicketQueueConveyor.Added());

    /// <summary>
    /// A venue without a helper entity passes as well; only a frozen helper blocks the reminder.
    /// The limit is inclusive: at 6, the sixth ticket is enough.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        contexts.game.venueHelperEntity is not { isFrozen: true }
        && StaticConfigController.Instance.GetConstants() is { } constants
        && m_Tickets.Count >= constants.helperMicroboostReminderTicketCount
        && !MicroboostReminderUtils.IsMicroboostReminderActiveOrOnCooldown(
            MicroboostReminderUtils.HelperBoostId, m_Reminders.GetEntities());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Filter has already required the constants, so they are expected to exist here.
        var constants = StaticConfigController.Instance.GetConstants()!;
        MicroboostReminderUtils.TryPlayReminder(
            MicroboostReminderUtils.HelperBoostId, constants.helperMicroboostReminderDurationMilliseconds,
            constants.helperMicroboostReminderCooldownMilliseconds, m_Buttons.GetEntities(), contexts.game);
    }
}
