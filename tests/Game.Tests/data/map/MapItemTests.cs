/*
 * Checks the places of the town map: which looks are unlocked, how categories are linked, how long
 * a construction has run and how event points grow. The first two tests build a town from
 * configuration text and read the result through StaticConfigController. The last two parse a
 * single state and compare it with a given time, so they need no town. Times are in milliseconds
 * since the Unix epoch.
 */
namespace Marrowick.Game.Tests;

public sealed class MapItemTests : GameTest
{
    /// <summary>
    /// The zeros ask for no character and no quest, so that owned looks, mementos and the place
    /// before decide the outcome.
    /// </summary>
    private const string Free = "'prerequisiteCharacterId':0, 'prerequisiteCharacterLevel':0, 'prerequisiteQuestId':0";

    private const string Price = "'cost':[{'type':'currency', 'refId':1, 'quantity':5}]";

    /// <summary>Place 1 has the looks 10 "default", 11 and 12. Place 2 unlocks when 1 is built.</summary>
    private const string Places = $$"""
        'mementos':[{'id':1, 'grade':2, 'target':3}],
        'mapItemGroups':[
            {'id':1, 'name':'pier', 'items':[
                {'id':10, 'name':'default', {{Free}}},
                {'id':11, 'name':'stone', {{Free}}, {{Price}}},
                {'id':12, 'name':'gold', {{Free}}, {{Price}},
                 'mementoUnlockRequirements':[{'type':'AnyMementoOfGrade', 'refId':2, 'quantity':1}]}]},
            {'id':2, 'name':'inn', 'prerequisiteGroupId':1, 'items':[{'id':20, 'name':'stone', {{Free}}, {{Price}}}]}]
        """;

    /// <summary>
    /// Place 2 opens when the state of place 1 is a look other than the default. Owning one is not
    /// enough: with look 12 owned but state 10, item 20 stays locked. Look 12 asks for a memento
    /// that the player lacks, yet counts as unlocked once it is owned.
    /// </summary>
    [Theory]
    [InlineData("", "10 11")]
    [InlineData("{'group':1, 'owned':[0]}", "10 11")]
    [InlineData("{'group':1, 'owned':[0, 11], 'state':11}", "10 11 20")]
    [InlineData("{'group':1, 'owned':[12], 'state':10}", "10 11 12")]
    public void Places_open_one_after_the_other(string state, string unlocked)
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1", Places);
        Town.Play("");
        if (state != "")
            PlayerDataController.Instance.Player!.MapItemGroupStates[1] = Rows.Read(MapItemGroupState.Parse, state);

        var places = StaticConfigController.Instance.Config!.mapItemGroups.Values;
        var items = places.SelectMany(place => place.mapItems.Values);
        Assert.Equal(unlocked, string.Join(' ', items.Where(item => item.IsUnlocked()).Select(item => item.id)));
    }

    [Fact]
    public void Categories_know_their_looks_and_each_other()
    {
        ExpectErrors("MISSING CONFIG");
        ExpectError("Map category with id '3' references an invalid parent category id '9'!");
        ExpectError("Map item with id '5' references invalid Map Category id '8'!");
        // Category 2 stands before its parent 1, so parents can be linked only after the whole
        // list is read. The unknown category 8 is reported and skipped, and item 5 still lands in
        // category 2.
        Town.Build("1.1.1", $$"""
            'mapCategories':[{'id':2, 'parentId':1}, {'id':1}, {'id':3, 'parentId':9}],
            'mapItemGroups':[{'id':1, 'items':[{'id':5, 'categories':[2, 8], {{Free}}}]}]
            """);
        var categories = StaticConfigController.Instance.Config!.mapCategories;
        Assert.Equal([2], categories[1].childCategories.Select(category => category.id));
        Assert.True(categories[2].ContainsMapItemWithId(5));
        // A category with an unknown parent still calls itself a subcategory, so parentCategory
        // may be null even when IsSubCategory is true.
        Assert.True(categories[3].IsSubCategory());
        Assert.Null(categories[3].parentCategory);
    }

    /// <summary>
    /// The clock stands at 5000. A construction from 1000 to 9000 has 4000 behind it and 4000 left,
    /// which is 0.5. Without an end time nothing is measured, and -1 says that no construction has
    /// ended. After the end the elapsed time runs on: from 1000 to 3000 it is 4000, twice the
    /// duration, while the time left stays at 0 and the share at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, -1, 0)]
    [InlineData(1000, 0, 0, 0, -1, 0)]
    [InlineData(1000, 9000, 4000, 4000, -1, 0.5)]
    [InlineData(1000, 5000, 4000, 0, 0, 1)]
    [InlineData(1000, 3000, 4000, 0, 2000, 1)]
    public void A_construction_is_measured_by_the_servers_clock(
        long start, long end, long elapsed, long left, long since, float percent)
    {
        ServerTimeController.Instance.SetServerTime(5000);
        var state = Rows.Read(
            MapItemGroupState.Parse, $"{{'group':1, 'buildStartTime':{start}, 'buildEndTime':{end}}}");
        Assert.Equal((elapsed, left), (state.GetBuildTimeElapsedInMS(), state.GetBuildTimeLeftInMS()));
        Assert.Equal((since, percent), (state.GetTimeSinceBuildEndedInMS(), state.GetBuildTimeInPercent()));
    }

    /// <summary>
    /// Two points a minute are added, up to a cap of 10 and within the two active minutes. After
    /// 300 seconds a balance of 2 has become 2 + 2 * 2 = 6, as the other three minutes do not
    /// count. After 60 seconds 9 would be 11 and is cut to 10.
    /// </summary>
    [Theory]
    [InlineData(30, 9, 10)]
    [InlineData(60, 9, 10)]
    [InlineData(60, 2, 4)]
    [InlineData(300, 2, 6)]
    [InlineData(0, 2, 2)]
    public void Points_gather_until_the_time_or_the_cap_is_reached(int seconds, float balance, float expected)
    {
        var config = Rows.Read(NIPMapPPGeneratorConfig.Parse, "{'eventTemplateId':1, 'regenerationPerMinute':2, "
            + "'regenerationCap':10, 'activationDurationInMinutes':2}");
        var state = Rows.Read(NIPMapPPGeneratorState.Parse,
            $"{{'activeStart':1000, 'activeEnd':121000, 'lastUpdate':1000, 'balance':{balance}}}");
        // The added 1 is the second at which the activation and the last update lie, so the
        // seconds of a case count from there.
        state.UpdatePredictedBalance(config, DateTime.UnixEpoch.AddSeconds(1 + seconds));
        Assert.Equal(expected, state.balance);
    }
}
