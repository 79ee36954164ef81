/*
 * Checks the timing of a VIP event at given moments and how a level unit locates a level among its
 * fillers and its milestone.
 */
namespace Marrowick.Game.Tests;

public sealed class VIPTests : GameTest
{
    /// <summary>The event runs from second 10 to second 20.</summary>
    [Theory]
    [InlineData(9, 1, 10, false, 0)]
    [InlineData(10, 0, 10, true, 0)]
    [InlineData(15, 0, 5, true, 0)]
    [InlineData(20, 0, 0, false, 0)]
    [InlineData(23, 0, 0, false, 3)]
    public void An_event_counts_down_to_its_start_and_to_its_end(
        int second, double untilStart, double left, bool isActive, double sinceEnd)
    {
        // The lowest level, 5, lies above the highest, 3, so IsValid is false below; the time
        // calculations work regardless.
        var vip = Rows.Read(VIPEvent.Parse, """
            {'id':1, 'venueId':1, 'chapterId':2, 'startDate':10000, 'endDate':20000,
             'minVenueChapterLevel':{'venueId':1, 'chapterId':2, 'levelId':5},
             'maxVenueChapterLevel':{'venueId':1, 'chapterId':2, 'levelId':3}}
            """);
        var now = DateTime.UnixEpoch.AddSeconds(second);
        // Before the start the time left is the full length: at second 9 it is 10, not 11. The end
        // is exclusive, so at second 20 the event is no longer active.
        Assert.Equal(
            (untilStart, left, isActive, sinceEnd),
            (vip.GetTimeUntilStart(now), vip.GetTimeLeft(now), vip.IsActive(now), vip.GetTimeSinceEnd(now)));
        Assert.False(vip.IsValid());
    }

    [Theory]
    [InlineData(1, true, 1)]
    [InlineData(9, true, -1)]
    [InlineData(2, false, -1)]
    public void A_milestone_level_has_levels_that_lead_to_it(int levelId, bool contains, int index)
    {
        // The empty filler keeps its place, so level 1 has index 1, but GetFirstLevel passes over
        // it. The milestone is contained with index -1, the same index as a level that is absent,
        // so only the return value tells them apart.
        var unit = Rows.Read(VVELevelUnit.Parse, """
            {'id':1, 'fillerLevels':[{}, {'venueId':1, 'chapterId':1, 'levelId':1}],
             'milestoneLevel':{'venueId':1, 'chapterId':1, 'levelId':9}}
            """);
        Assert.Equal(contains, unit.ContainsLevel(new LevelPath(1, 1, levelId), out var found));
        Assert.Equal((index, 1), (found, unit.GetFirstLevel().levelId));
        // Without fillers the milestone itself is the first level.
        var alone = Rows.Read(VVELevelUnit.Parse, "{'id':1, 'milestoneLevel':{'levelId':9}}");
        Assert.Equal(9, alone.GetFirstLevel().levelId);
    }
}
