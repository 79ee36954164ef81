/*
 * A reminder entity passes through two countdowns. When the first is removed, the button's
 * animation ends and the entity is marked as cooling down with a new countdown; when that one is
 * removed, the entity goes too.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Blocks further reminders of a button for a while after each one.</summary>
public sealed class MicroboostReminderCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasMicroboostReminderActive: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var reminder = entity.microboostReminderActive;
            if (reminder.isCoolingDown)
            {
                EntityAssetPoolerUtils.Remove(entity);
                continue;
            }
            var view = MicroboostReminderUtils.GetViewForMicroboost(reminder.boostRefId, m_Buttons.GetEntities());
            // The cooldown starts even if the button has no view at the moment.
            if (view != null)
                view.EndReminderAnimation();
            entity.ReplaceMicroboostReminderActive(reminder.boostRefId, reminder.cooldownMilliseconds, true);
            // Filter has made sure that no countdown is left, so a new one can be added. A
            // cooldown of 30000 milliseconds lasts 30 seconds.
            entity.AddCountdown(reminder.cooldownMilliseconds / 1000f);
        }
    }
}
