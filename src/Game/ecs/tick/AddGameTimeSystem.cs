/*
 * Reacts when a party with AddGameTime becomes CheckedOut, in levels that end by seconds. Execute
 * first lengthens the countdown through Extend, then defers the same amount on the clock and posts
 * a flight from the giver. The flight's callback cancels that deferral.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Handles guests who pay with time. It is added at once, so that the shift cannot end before; the clock shows it when it has
/// flown there.
/// </summary>
public sealed class AddGameTimeSystem(Contexts contexts) : ReactiveSystem<GameEntity>(contexts.game)
{
    private const string Sound = "event:/sfx/general_gameplay/pimsy_frenzy_activate";

    private readonly Group<GameEntity> m_LevelGroup = contexts.game.GetGroup(GameMatcher.Level);

    /// <summary>
    /// Falls back to the full countdown while no remaining time is set; the entity then needs a
    /// countdown.
    /// </summary>
    public static float GetTimeRemaining(GameEntity countdown) =>
        countdown.hasTimeRemaining ? countdown.timeRemaining.time : countdown.countdown.totalTime;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckedOut.Added());

    protected override bool Filter(GameEntity entity) => entity.hasAddGameTime;

    protected override void Execute(List<GameEntity> entities)
    {
        if (EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel)
            != Level.EndConditionType.seconds || contexts.game.levelTimeCountDownEntity is not { hasCountdown: true })
            return;
        foreach (var party in entities)
        {
            var (seconds, place) = (party.addGameTime.time, FindGiver(party));
            Extend(seconds);
            AudioManager.Instance.PlaySound(Sound);
            // The time is already added by now; without a starting place, just the flight and its
            // deferral are skipped.
            if (place == null || contexts.game.levelTimeCountDownEntity is not { } clock)
                continue;
            CountDownTimerUtils.DeferTime(clock, seconds);
            AddingGameTime.Post(place, $"+{seconds}", () =>
            {
                // Cancels the deferral: for 10 seconds, +10 before the flight and -10 here add up
                // to 0.
                CountDownTimerUtils.DeferTime(clock, -seconds);
                AudioManager.Instance.PlaySound(Sound);
            });
        }
    }

    private static Transform? FindGiver(GameEntity party)
    {
        var giver = party.hasCustomerParty
            ? party.customerParty.memberAbilitySets.Find(
                static member => Character.ContainsAbility(member.abilities, typeof(AddTimeAbility)))?.memberTransform
            : null;
        // Covers parties without a member who has the ability, or whose member has no transform.
        return giver == null ? GameEntityLink.GetLinkedTransform(party) : giver;
    }

    private void Extend(float seconds)
    {
        if (contexts.game.levelTimeCountDownEntity is not { hasCountdown: true } clock)
            return;
        var total = GetTimeRemaining(clock) + seconds;
        // The cast drops fractions, so 40.7 is posted as 40.
        OnPayToContinueSucceededEvent.Post((int)total, OnPayToContinueSucceededEvent.PayToContinueType.Time);
        Set(clock);
        if (m_LevelGroup.First is { } level)
            Set(level);
        CountDownTimerUtils.UpdateTimeCountDownView(clock, clock, total, float.MinValue);

        void Set(GameEntity timed)
        {
            // Keep the slower pace that struggling players get.
            if (timed is { hasTimeOverride: true, hasCountdown: true })
                timed.ReplaceTimeOverride(total * timed.timeOverride.time / timed.countdown.totalTime);
            // The override is scaled before this, because it divides by the old total. With 30
            // seconds left and 10 added, total is 40; an override of 120 on a countdown of 100
            // becomes 40 * 120 / 100 = 48.
            timed.ReplaceCountdown(total);
            timed.ReplaceTimeRemaining(total);
        }
    }
}
