/*
 * Each time a happiness value is set or removed during an active reminder, all meters are checked.
 * If none is low, the countdown of the happiness reminder is ended.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the reminder for the sugar heart when all guests are happy.</summary>
public sealed class EndHappinessBoostReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);
    private readonly Group<GameEntity> m_Meters = contexts.game.GetGroup(GameMatcher.Happiness);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Happiness.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => m_Reminders.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Uses the same test that starts the reminder, so a single meter below the limit keeps it
        // going.
        if (Array.Exists(m_Meters.GetEntities(), HappinessBoostReminderSystem.IsLow))
            return;
        MicroboostReminderUtils.EndActiveReminderCountdown(MicroboostReminderUtils.GetActiveReminderEntity(
            MicroboostReminderUtils.HappinessBoostId, m_Reminders.GetEntities()));
    }
}
