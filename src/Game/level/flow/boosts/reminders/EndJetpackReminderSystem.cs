/*
 * Whenever an entity loses its CustomerState during a reminder, the remaining parties are searched
 * for a goon party. If there is none, the countdown of the jetpack reminder is ended.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the reminder for the balloons when the last rowdy party has left.</summary>
public sealed class EndJetpackReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);

    /// <summary>
    /// Requires both components, so a party that has just lost its CustomerState has left this
    /// group and no longer counts.
    /// </summary>
    private readonly Group<GameEntity> m_Parties =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Removed());

    protected override bool Filter(GameEntity entity) => m_Reminders.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (Array.Exists(m_Parties.GetEntities(), static party => party.isGoonCustomerParty))
            return;
        MicroboostReminderUtils.EndActiveReminderCountdown(MicroboostReminderUtils.GetActiveReminderEntity(
            MicroboostReminderUtils.JetpackBoostId, m_Reminders.GetEntities()));
    }
}
