using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Warns once per level that time is running out.</summary>
public sealed class LevelEndWarningSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private const float WarningSeconds = 30;

    /// <summary>Less is left only when the player has finished the shift early.</summary>
    private const float FinishedSeconds = 1;

    private bool m_HasWarned;

    public void Initialize() => m_HasWarned = false;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.TimeRemaining.Added());

    protected override bool Filter(GameEntity entity) =>
        !m_HasWarned && entity is { isLevelTimerStarted: true, hasTimeRemaining: true }
        && entity.timeRemaining.time <= WarningSeconds;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        m_HasWarned = true;
        if (entities.Exists(static entity => entity.timeRemaining.time > FinishedSeconds))
            // Whoever is busy at a table still finds it later.
            HelperUtils.AddSpeechBubble(contexts.game, "HelperLevelEnding", layoutAnimSuffix: HelperUtils.Staying);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenueGameplay2x);
        CountDownTimerUtils.UpdateCountDownMode(contexts.game.levelTimeCountDownEntity, CountDownUIMode.URGENT);
    }
}
