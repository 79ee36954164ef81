using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Handles guests who pay with time: it flies from them to the clock and is added on arrival.</summary>
public sealed class AddGameTimeSystem(Contexts contexts) : ReactiveSystem<GameEntity>(contexts.game)
{
    private const string Sound = "event:/sfx/general_gameplay/pimsy_frenzy_activate";

    private readonly Group<GameEntity> m_LevelGroup = contexts.game.GetGroup(GameMatcher.Level);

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
            var (seconds, place) = (party.addGameTime.time, GameEntityLink.GetLinkedTransform(party));
            if (place == null)
            {
                Extend(seconds);
                continue;
            }
            AddingGameTime.Post(place, $"+{seconds}", () => Extend(seconds));
            AudioManager.Instance.PlaySound(Sound);
        }
    }

    /// <summary>Ignored when the clock has already run out.</summary>
    private void Extend(float seconds)
    {
        AudioManager.Instance.PlaySound(Sound);
        if (contexts.game.levelTimeCountDownEntity is not { hasCountdown: true } clock)
            return;
        var total = GetTimeRemaining(clock) + seconds;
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
            timed.ReplaceCountdown(total);
            timed.ReplaceTimeRemaining(total);
        }
    }
}
