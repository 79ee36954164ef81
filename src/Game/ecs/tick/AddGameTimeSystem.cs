using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Handles guests who pay with time: it is added at once, also while it still flies to the clock.</summary>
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
            Extend(seconds);
            AudioManager.Instance.PlaySound(Sound);
            if (place != null)
                AddingGameTime.Post(place, $"+{seconds}", static () => AudioManager.Instance.PlaySound(Sound));
        }
    }

    private void Extend(float seconds)
    {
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
