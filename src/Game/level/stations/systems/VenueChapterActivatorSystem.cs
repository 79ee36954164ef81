/*
 * Switches view objects on or off by the selected chapter when an activator or deactivator
 * component is added. An activator shows its object in the listed chapters, and a deactivator
 * hides its object in them. Tags narrow either list to the times when a matching time-limited tag
 * is active.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows objects that belong to certain chapters, or to a season within them.</summary>
public sealed class VenueChapterActivatorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.VenueChapterActivator.Added(), GameMatcher.VenueChapterDeactivator.Added());

    /// <summary>
    /// Execute uses the view object without a null check, so entities without one must stop here.
    /// </summary>
    protected override bool Filter(GameEntity entity) => GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // A story chapter with id 3 in a venue whose cumulative start is 11 counts as 11 + 3 - 1 =
        // 13. Without a selected chapter the number is 0.
        var chapter = GetChapterNumber();
        foreach (var entity in entities)
        {
            var view = entity.view.gameObject!;
            // With both components present, the deactivator below runs last and its result stands.
            if (entity is { hasVenueChapterActivator: true, venueChapterActivator: var shown })
                SetActive(view, shown.activeInChapters.Contains(chapter) && IsInSeason(shown.tags));
            if (entity is { hasVenueChapterDeactivator: true, venueChapterDeactivator: var hidden })
                SetActive(view, !(hidden.inactiveInChapters.Contains(chapter) && IsInSeason(hidden.tags)));
        }
    }

    /// <summary>Returns the chapter number. Story chapters are numbered across all venues.</summary>
    private static int GetChapterNumber() => LevelSelectionController.Instance.SelectedChapter switch
    {
        { type: ChapterType.Story } story =>
            StaticConfigController.Instance.GetCumulativeStartingChapterNumber(story.venueId) + story.id - 1,
        var other => other?.id ?? 0,
    };

    /// <summary>
    /// An empty tag list means no seasonal limit, so the chapter alone decides.
    /// </summary>
    private static bool IsInSeason(string[] tags) => tags.Length == 0 || TagUtils.HasActiveTimeLimitedTag(
        tags, ServerTimeController.Instance.GetServerDateTime(), StaticConfigController.Instance.Config);

    private static void SetActive(SceneObject view, bool isActive)
    {
        view.IsActive = isActive;
        // Children are switched on along with the object, but left as they are when it is hidden.
        if (isActive)
            SceneNodeView.SetActive(view.Children, true);
    }
}
