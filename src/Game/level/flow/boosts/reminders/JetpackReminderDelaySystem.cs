/*
 * Gives each new goon party a tagged timer entity of its own. When its countdown is removed,
 * JetpackReminderTriggerSystem finds it by the tag and decides about the reminder.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Delays the reminder for the balloons, so that the player can seat a rowdy party first.</summary>
public sealed class JetpackReminderDelaySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.GoonCustomerParty.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isGoonCustomerParty && !MicroboostReminderUtils.IsMicroboostReminderActiveOrOnCooldown(
            MicroboostReminderUtils.JetpackBoostId, m_Reminders.GetEntities());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var delay = StaticConfigController.Instance.GetConstants()?.jetpackMicroboostReminderDelayMilliseconds ?? 0;
        foreach (var party in entities)
        {
            var timer = contexts.game.CreateEntity();
            timer.AddGameEntityTags([GameEntityTag.JetpackReminderDelay]);
            // Dividing by a float keeps fractions: 2500 milliseconds become 2.5 seconds, not 2.
            timer.AddCountdown(delay / 1000f);
            // The timer hangs below the party because JetpackReminderTriggerSystem reaches the
            // party through the timer's parents.
            GameNodeUtils.Add(party, timer, contexts.game);
        }
    }
}
