/*
 * Follows the score as the level's statistics change. The first suitable update loads the previous
 * record; every update in a project points level then selects the music and checks whether the
 * record is beaten. NewHighscore limits the celebration to one per level, and TearDown clears the
 * flags for the next.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>In levels with event points, adapts the music to the score and celebrates a new record once.</summary>
public sealed class HighscoreTrackerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), ITearDownSystem
{
    private const string RecordSound = "event:/sfx/nip_events/nip_new_high_score";

    public bool HasInitializedHighscore { get; private set; }

    public bool NewHighscore { get; private set; }

    public bool ShouldShowHighscore { get; private set; }

    public int PreviousHighBaseScore { get; private set; }

    public void TearDown() => HasInitializedHighscore = NewHighscore = ShouldShowHighscore = false;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.WinCondition.Added(), GameMatcher.LevelStats.Added());

    /// <summary>
    /// The popup, the statistics and the goal must all be on the same entity, so it does not matter
    /// which of the two triggers comes last.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasHighscorePopup: true, hasLevelStats: true, hasWinCondition: true }
        && WinConditionUtils.HasWinConditionsForLevel(LevelSelectionController.Instance.SelectedLevel);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (!HasInitializedHighscore)
                InitializeHighscore(entity);
            if (entity.winCondition.conditionType != Level.WinConditionType.ProjectPoints)
                continue;
            var points = WinConditionTracker.GetPointsForWinCondition(entity.levelStats, entity.winCondition);
            // Relies on at least one star goal; the first one sets the pace of the music.
            AdjustMusic(points, entity.winCondition.winConditionsForStar[0].target);
            if (ShouldShowHighscore && !NewHighscore && points > PreviousHighBaseScore)
                Celebrate(entity.highscorePopup);
        }
    }

    private void InitializeHighscore(GameEntity entity)
    {
        // Set before the response is checked, so loading is tried once. Without a response,
        // ShouldShowHighscore stays false and nothing is celebrated.
        HasInitializedHighscore = true;
        if (LevelConfigController.Instance.CurrentInitResponse is not { } response)
            return;
        PreviousHighBaseScore = response.PreviousHighBaseScore;
        // Without an earlier score, every payment would be a new record.
        ShouldShowHighscore =
            entity.winCondition.conditionType == Level.WinConditionType.ProjectPoints && PreviousHighBaseScore > 0;
    }

    /// <summary>
    /// The higher of record and target must be exceeded for the top music. With a target of 600 and
    /// a record of 900, level 2 starts above 400 and level 3 above 900; with a record of 500, they
    /// start above 300 and above 600.
    /// </summary>
    private void AdjustMusic(int points, int target)
    {
        var isBehindRecord = PreviousHighBaseScore > target;
        if (points > (isBehindRecord ? PreviousHighBaseScore : target))
            Play(MusicManager.MusicState.VenueGameplay3);
        else if (points > (isBehindRecord ? target / 1.5f : target / 2))
            Play(MusicManager.MusicState.VenueGameplay2);

        static void Play(MusicManager.MusicState state)
        {
            // The score changes often, so a state that is already playing is not requested again.
            if (MusicManager.Instance.CurrentMusicState != state)
                MusicManager.Instance.PlayMusicState(state);
        }
    }

    private void Celebrate(HighscorePopupComponent popup)
    {
        // Set even if there is no popup to show, so the record still counts.
        NewHighscore = true;
        if (popup.highscorePopupPrefab == null || popup.highscorePopupParent == null)
            return;
        popup.highscorePopupPrefab.CopyUnder(popup.highscorePopupParent);
        AudioManager.Instance.PlaySound(RecordSound);
    }
}
