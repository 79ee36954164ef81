/*
 * Reacts to new level stats by turning them into points, and from these into a fill share and a
 * list of reached stars. The share goes to the fill entity, newly reached stars are lit with a
 * sound and music, and StarTarget then marks the next goal. The toggle on each marker is the only
 * record of which stars are lit. Markers and star goals are matched by index, so the order of the
 * marker group matters.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Fills the goal bar and lights its stars, which never go out again. The next one shows how many points it needs. The
/// music changes with each star.
/// </summary>
public sealed class UpdateInGameLevelStarsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Star icons on the goal bar. The first one in the group is that of the first star.</summary>
    public static readonly IMatcher<GameEntity> Markers =
        GameMatcher.AllOf(GameMatcher.Star, GameMatcher.ToggleImage, GameMatcher.Image, GameMatcher.RectTransform);

    /// <summary>
    /// Indexed by star, from 0. The second and third entries share a music state, so the third star
    /// brings only a new sound.
    /// </summary>
    private static readonly (string Sound, MusicManager.MusicState Music)[] s_Fanfares =
    [
        ("event:/sfx/general_gameplay/win_condition_star_achieved_1", MusicManager.MusicState.VenueGameplay2),
        ("event:/sfx/general_gameplay/win_condition_star_achieved_2", MusicManager.MusicState.VenueGameplay3),
        ("event:/sfx/general_gameplay/win_condition_star_achieved_3", MusicManager.MusicState.VenueGameplay3),
    ];

    private readonly Group<GameEntity> m_Markers = contexts.game.GetGroup(Markers);

    private readonly Group<GameEntity> m_Fill =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.Star, GameMatcher.FillPercentage, GameMatcher.Image));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStats.Added());

    /// <summary>
    /// Stats and win condition must be on the same entity, since Execute reads both from it.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasLevelStats: true, hasWinCondition: true } && entity.winCondition.winConditionsForStar.Length > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var markers = m_Markers.GetEntities();
        foreach (var entity in entities)
        {
            var points = WinConditionTracker.GetPointsForWinCondition(entity.levelStats, entity.winCondition);
            var (fill, stars) = LevelStarsUtils.GetProgressDataForStarProgressBar(entity.winCondition, points);
            // Replacing the component triggers UpdateFillPercentageSystem, which sets the image.
            // Without a fill entity this step is skipped.
            m_Fill.GetSingleEntity()?.ReplaceFillPercentage(fill);
            // The shorter length is the limit, as there may be more goals than icons or the other
            // way round.
            for (var i = 0; i < Math.Min(stars.Length, markers.Length); i++)
            {
                // A star already toggled is skipped, so its fanfare is not repeated with each
                // update. If two stars are reached at once, both are lit in order.
                if (stars[i] && !(markers[i].hasToggle && markers[i].toggle.isToggled))
                    Light(markers[i], i);
            }
            // With targets 100, 200 and 300, 150 points put the tag on the second star, showing
            // 200.
            StarTarget.ShowNext(markers, entity.winCondition, points);
        }
    }

    private static void Light(GameEntity marker, int index)
    {
        // Stars beyond the table use the first sound and the music state VenueGameplay1, so index
        // 3 does not run past its end.
        var (sound, music) = index < s_Fanfares.Length
            ? s_Fanfares[index]
            : (s_Fanfares[0].Sound, MusicManager.MusicState.VenueGameplay1);
        marker.ReplaceToggle(true);
        AudioManager.Instance.PlaySound(sound);
        MusicManager.Instance.PlayMusicState(music);
    }
}
