/*
 * Handles the timers that JetpackReminderDelaySystem attaches to goon parties. A timer restarts as
 * long as its party waits in line with enough patience, so the party is checked again after each
 * delay; otherwise the timer is removed. If a removed timer belonged to a party still in line, the
 * reminder is played, unless the front customer can be seated.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Highlights the balloons when a rowdy party in line is losing patience, unless the player can seat who is in front.
/// </summary>
public sealed class JetpackReminderTriggerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        !entity.hasCountdown && GameEntityTagUtils.HasTag(entity, GameEntityTag.JetpackReminderDelay);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var isInLine = false;
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        foreach (var timer in entities)
        {
            var party = CustomerUtils.GetParentCustomer(timer, contexts.game);
            if (CustomerUtils.IsInLineState(party) && !IsLosingPatience(party!, constants))
            {
                timer.AddCountdown(constants.jetpackMicroboostReminderDelayMilliseconds / 1000f);
                continue;
            }
            // A party still in line at this point is losing patience, as the patient ones were
            // sent round again above. The result is gathered with OR, so a later party that has
            // left the line does not undo it.
            isInLine |= CustomerUtils.IsInLineState(party);
            EntityAssetPoolerUtils.Remove(timer);
        }
        if (!isInLine || CanSeatFront())
            return;
        MicroboostReminderUtils.TryPlayReminder(
            MicroboostReminderUtils.JetpackBoostId, constants.jetpackMicroboostReminderDurationMilliseconds,
            constants.jetpackMicroboostReminderCooldownMilliseconds, m_Buttons.GetEntities(), contexts.game);
    }

    /// <summary>
    /// A party without a happiness value counts as 100 percent, that is, as patient for any limit
    /// up to 100.
    /// </summary>
    private bool IsLosingPatience(GameEntity party, Constants constants) =>
        EntityHappinessUtils.GetHappinessPercentForCustomer(party, contexts.game, defaultValue: 100)
            < constants.cupcakeMicroboostReminderPercent;

    /// <summary>
    /// The front customer need not be the goon party. One table must be both occupiable and
    /// suitable for that party; if no customer can be moved, the answer is no and the reminder may
    /// play.
    /// </summary>
    private bool CanSeatFront()
    {
        var game = contexts.game;
        return CustomerUtils.GetMovableCustomer(game.GetGroup(GameMatcher.CustomerParty).GetEntities()) is { } front
            && Array.Exists(
                CustomerStationUtils.GetAllCustomerStations(game).GetEntities(),
                table => CustomerStationUtils.IsOccupiable(table, game)
                    && CustomerStationUtils.CanAccomodateCustomerParty(table, front, game));
    }
}
