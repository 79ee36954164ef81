/*
 * Checks how levels are listed for selection and what a selection asks of the server.
 * LevelPathToListConverter makes the lists, in which 0 stands for any, and the quick play cache
 * holds the dealt session and the selector that filters by such paths. Town.Build sets up the
 * levels first, written as venue, chapter and level.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests the developers' lists of levels, and the requests they send.</summary>
public sealed class LevelPickingTests : GameTest
{
    /// <summary>
    /// A dealt session in venue 2, chapter 1, which the quick play test compares its choices with.
    /// </summary>
    private const string Session =
        "{'success':true, 'infinitePlaySession':{'currentLevelCount':1, 'expires':0, 'currentLevelHard':true, "
        + "'currentLevelId':{'venueId':2, 'chapterId':1, 'levelId':1}, 'endConditionType':'seconds', "
        + "'endConditionTarget':9, 'winConditions':[], 'winConditionsMet':[]}}";

    public LevelPickingTests() => ExpectErrors("MISSING CONFIG");

    [Fact]
    public void Each_list_begins_with_any_and_none_is_emptied_by_nothing()
    {
        Town.Build("1.1.1 1.1.2 1.3.1 2.1.1");
        var lister = new LevelPathToListConverter(includesNonInfiniteLevels: true);
        Assert.Equal([0], lister.ListVenueIds());

        lister.AllocByVenuesConfig(StaticConfigController.Instance);
        // An empty set of paths takes nothing away from the lists made from the venues.
        lister.PopulateByLevelPaths([]);

        Assert.Equal([0, 1, 2], lister.ListVenueIds());
        Assert.Equal([0, 1, 3], lister.ListChapterIds(1));
        Assert.Equal([0, 1, 2], lister.ListLevelIds(1, 1));
        // An unknown venue still offers "any".
        Assert.Equal([0], lister.ListLevelIds(7, 1));
        Assert.Empty(lister.LevelPaths);

        var vip = new LevelPathToListConverter(true, Level.LevelType.vip);
        vip.AllocByVenuesConfig(StaticConfigController.Instance);
        // The town has no level of this type, so only "any" remains.
        Assert.Equal([0], vip.ListVenueIds());
    }

    [Fact]
    public void Quick_play_asks_for_a_chapter_only_when_another_one_is_wanted()
    {
        Town.Build("1.1.1 2.1.1");
        var server = new ServerDouble();
        var cache = InfiniteQuickPlayCache.Instance;
        var selector = cache.LevelOverrideSelector;
        cache.TryRequestSession();
        server.Answer(Session);
        Step(3);

        selector.FilterByLevelPath(new LevelPath(2, 1, 0));
        // The first choice is the chapter already dealt and the second names no chapter, so the
        // session's own request stays the only one.
        selector.FilterByLevelPath(new LevelPath(1, 0, 0));
        Assert.Single(server.Paths);

        selector.FilterByLevelPath(new LevelPath(1, 1, 0));
        var request = Assert.IsType<CheatsInfiniteChapterSetRequest>(server.AwaitCall());
        Assert.Equal(new ChapterPath(1, 1).ToDict(), request.RequestParams["chapterId"]);
        server.Answer("{'success':true}");
        // A new session is asked for only after the chapter has been accepted.
        Assert.IsType<InfiniteSessionRequestOnFeatureUnlocked>(server.AwaitCall());
    }

    [Fact]
    public void Samples_take_their_time_and_stay_where_no_filter_finds_one()
    {
        Town.Build("1.1.1");
        var cache = InfiniteQuickPlayCache.Instance;
        var selector = cache.LevelOverrideSelector;
        var waits = new List<bool>();
        cache.OnStatusUpdated += status => waits.Add(status.isPendingServerResponse);

        cache.SetIsMockingServerResponseEnabled(true);
        Step(40);
        // The status is pending while a sample is on its way, as it would be with a server.
        Assert.Equal([false, true, false], waits);

        selector.FilterByLevelPath(new LevelPath(3, 0, 0));
        selector.SetDifficultyIsHard(true);
        selector.FilterByLevelPath(new LevelPath(7, 0, 0));
        // No sample is in venue 7, so the one selected before stays.
        Assert.Equal(5, selector.GetSelectedIndexOfMockLevelOverrides());
        // The venues are those of the samples: the town itself has only venue 1.
        Assert.Equal([0, 1, 3], selector.GetVenueLevelLister().ListVenueIds());
    }
}
