/*
 * Watches the ticket conveyor while a reminder exists and ends the helper reminder once few enough
 * tickets remain.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the reminder for the kitchen bell when half of the orders are done.</summary>
public sealed class EndHelperBoostReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);
    private readonly Group<GameEntity> m_Tickets = contexts.game.GetGroup(GameMatcher.TicketQueueConveyor);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.TicketQueueConveyor.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => m_Reminders.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // HelperBoostReminderSystem starts at the full limit, this ends at half, so one ticket
        // more or less does not toggle it. With a limit of 8, five tickets keep the reminder and
        // four end it. Without constants the comparison is false and the reminder ends.
        if (m_Tickets.Count > StaticConfigController.Instance.GetConstants()?.helperMicroboostReminderTicketCount / 2)
            return;
        MicroboostReminderUtils.EndActiveReminderCountdown(MicroboostReminderUtils.GetActiveReminderEntity(
            MicroboostReminderUtils.HelperBoostId, m_Reminders.GetEntities()));
    }
}
