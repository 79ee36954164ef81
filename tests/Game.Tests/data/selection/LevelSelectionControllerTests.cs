/*
 * Exercises the selection of venue, chapter and level: what a venue opens with, which events are
 * raised, and what survives a closed venue or a replaced configuration. The constructor builds a
 * small town from paths written venue.chapter.level and subscribes to three static events, whose
 * calls are logged in m_Heard. Tests act through the singleton and compare that log or the current
 * selection. Those that depend on the player's progress set it with Town.Play.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelSelectionControllerTests : GameTest
{
    /// <summary>
    /// Holds one text per event, in the order raised. A null venue or chapter leaves its place
    /// empty, which is why "venue  3" has two spaces.
    /// </summary>
    private readonly List<string> m_Heard = [];

    public LevelSelectionControllerTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 1.1.2 1.2.1 3.2.1 3.4.1 3.4.2");
        LevelSelectionController.OnVenueChanged += (before, after) => m_Heard.Add($"venue {before?.id} {after?.id}");
        LevelSelectionController.OnChapterSelected += chapter => m_Heard.Add($"chapter {chapter?.id}");
        LevelSelectionController.OnVenueChapterChanged +=
            (before, after) => m_Heard.Add($"changed {before?.id} {after?.id}");
    }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <summary>
    /// A saved chapter counts only for its own venue and only if it exists: saved 1.2 or 3.9 opens
    /// venue 3 at chapter 2, its first. Venue 7 is not in the town, so chapter 1 of the earlier
    /// selection remains.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 3, 4)]
    [InlineData(1, 2, 3, 2)]
    [InlineData(3, 9, 3, 2)]
    [InlineData(1, 1, 7, 1)]
    public void A_venue_opens_with_the_chapter_that_the_player_left(
        int savedVenue, int savedChapter, int venue, int expectedChapter)
    {
        Selection.SelectVenueChapterLevelByIds(1, 1, 1);
        // Set after the first selection, so that nothing it may save can replace the values under
        // test.
        LocalSaveManager.Instance.SelectedVenue = savedVenue;
        LocalSaveManager.Instance.SelectedChapter = savedChapter;
        Selection.SelectVenueById(venue);
        Assert.Equal(expectedChapter, Selection.SelectedChapter?.id);
    }

    [Fact]
    public void Each_choice_is_told_but_the_same_level_is_no_choice()
    {
        Selection.SelectVenueChapterLevelByIds(3, 4, 2);
        // Repeating the selection must add nothing to the log, which therefore holds just the
        // three events of the first call.
        Selection.SelectVenueChapterLevelByIds(3, 4, 2);
        Assert.Equal(["venue  3", "chapter 4", "changed  4"], m_Heard);

        m_Heard.Clear();
        // Chapter 7 does not exist, so the second id is taken. Chapter 4 is announced again
        // although it was already selected, whereas the call with 7 alone returns null and raises
        // nothing.
        Assert.Equal(4, Selection.SelectChapterById(7, 4)!.id);
        Assert.Null(Selection.SelectChapterById(7));
        Assert.Equal(["chapter 4"], m_Heard);
        Assert.Equal(new LevelPath(3, 4, 2), Selection.GetLevelSelection().path);
    }

    [Fact]
    public void A_level_is_found_again_after_a_look_at_another_venue()
    {
        Selection.SelectVenueChapterLevelByIds(1, 1, 2);
        Selection.SelectVenueById(3);
        // Venue 3 is selected by now, so starting the level has to bring back venue 1 and its
        // chapter as well.
        Selection.StartLevel(1, 1, 2);
        Assert.Equal(new LevelPath(1, 1, 2), Selection.GetLevelSelection().path);
    }

    [Fact]
    public void A_played_level_stays_selected_until_its_venue_is_left()
    {
        Selection.StartLevel(1, 1, 2);
        Selection.OnVenueClosed();
        Assert.True(Selection.LevelInProgress);
        // With a level in progress the given path does not move the selection: venue 1 stays, and
        // the type story is taken from there.
        Selection.BeforeFinishedCopySelectedType(new LevelPath(3, 4, 1));
        Assert.Equal((1, Level.LevelType.story), (Selection.GetSelectedVenueId(), Selection.PreviousFinishedLevelType));

        Selection.DeselectVenue();
        Assert.False(Selection.LevelInProgress);
        Assert.Equal(LevelSelection.Undefined, Selection.GetLevelSelection());

        // Nothing is selected any more, so this time the path decides and venue 3 is selected.
        Selection.BeforeFinishedCopySelectedType(new LevelPath(3, 4, 1), wasInfiniteType: true);
        Assert.Equal(
            (3, Level.LevelType.infinite), (Selection.GetSelectedVenueId(), Selection.PreviousFinishedLevelType));
    }

    [Theory]
    [InlineData("1.1.1 1.1.2 3.4.2", true)]
    [InlineData("1.1.1 1.1.2", false)]
    public void The_selection_goes_on_in_a_new_configuration(string levels, bool isStillThere)
    {
        Selection.SelectVenueChapterLevelByIds(3, 4, 2);
        // Drops the events of the selection itself, so that the log shows only what the new
        // configuration causes.
        m_Heard.Clear();

        StaticConfigController.Instance.Reset();
        Town.Build(levels);

        var config = StaticConfigController.Instance;
        // Compares instances, not ids: the selection must not hold on to objects of the
        // configuration that was reset.
        Assert.Same(config.GetLevelById(new LevelPath(3, 4, 2)), Selection.SelectedLevel);
        Assert.Same(config.GetVenueById(3), Selection.SelectedVenue);
        Assert.Equal(isStillThere, m_Heard.Count == 0);
    }

    [Theory]
    [InlineData("1.1.1:3 1.1.2:0", "V1 C1 L2", "V1 C1 L2")]
    [InlineData("1.1.1:3 1.1.2:1 1.2.1:0", "V1 C2 L1", "V1 C2 L1")]
    [InlineData("", "V1 C1 L1", null)]
    public void The_furthest_level_lies_in_the_highest_chapter(string progress, string selected, string? highest)
    {
        // Without progress GetHighestLevel reports an error and yields no level, yet
        // SelectHighestUnlockedLevel still falls back to V1 C1 L1.
        if (highest is null)
            ExpectError("venueProgress is null!");
        Town.Play(progress);
        Selection.SelectVenueById(1);
        // Another chapter is open than the requested one.
        Selection.SelectChapterById(1);
        Selection.GetHighestLevel(out _, out var level);
        Assert.Equal(highest, level?.Path.ToString());
        Assert.Equal(selected, Selection.SelectHighestUnlockedLevel()!.Path.ToString());
    }

    /// <summary>
    /// A 0 means that the path does not name that part. With progress in 3.2.1 alone, 3.0.0 and
    /// 3.2.0 are open, 3.4.0 is not, and a path that names nothing is open.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(3, 0, 0, true)]
    [InlineData(1, 0, 0, false)]
    [InlineData(3, 2, 0, true)]
    [InlineData(3, 4, 0, false)]
    [InlineData(3, 2, 1, true)]
    [InlineData(9, 0, 0, false)]
    public void A_path_asks_for_as_much_as_it_names(int venue, int chapter, int level, bool expected)
    {
        Town.Play("3.2.1:0");
        Assert.Equal(
            expected,
            LevelSelectionController.IsFiniteLevelOrChapterOrVenueUnlocked(new LevelPath(venue, chapter, level)));
    }
}
