/*
 * Builds the configuration and the player from short strings, so that a test names only the levels
 * it cares about. Build groups the levels by venue and chapter, Venue writes them as JSON, and the
 * result goes through the game's own parser into StaticConfigController. Play does the same with
 * Progress for PlayerDataController. Rows turns ' into ", so inserted text must not contain an
 * apostrophe.
 */
namespace Marrowick.Game.Tests;

/// <summary>Town and player that contain only what a test specifies.</summary>
internal static class Town
{
    /// <param name="levels">
    /// Such as "1.2.3" for level 3 of chapter 2 of venue 1: a story level with three stars.
    /// </param>
    /// <param name="tables">Further tables of the configuration.</param>
    /// <param name="inChapters">Further members of each chapter.</param>
    public static void Build(string levels, string tables = "'costs':[]", string inChapters = "'stationIds':[]")
    {
        // At least one level is needed: an empty string would give a part without a chapter and
        // fail on the index. For "1.2.3 1.2.4" the result is one venue with one chapter of two
        // levels.
        var venues = levels.Split(' ')
            .Select(level => level.Split('.'))
            .GroupBy(level => level[0])
            .Select(venue => Venue(venue.Key, venue.GroupBy(level => level[1], level => level[2]), inChapters));
        var answer = new StaticConfigResponse();
        // The tables follow a comma, so they must hold at least one member, which is why the
        // default is an empty list of costs and not an empty text.
        answer.ParseResponse(new DictParser(
            Rows.Object($"{{'constants':[], 'venues':[{string.Join(',', venues)}], {tables}}}"),
            typeof(StaticConfigResponse)));
        StaticConfigController.Instance.Init(answer);
    }

    /// <param name="levels">Such as "1.2.3:1" for one star. Other levels are locked.</param>
    /// <param name="inventory">Items in the player's inventory.</param>
    public static void Play(string levels, string inventory = "")
    {
        // Empty entries are removed here, so a player without any progress is allowed. "1.2.3:1"
        // splits into venue, chapter, level and stars.
        var venues = levels.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(level => level.Split('.', ':'))
            .GroupBy(level => level[0])
            .Select(venue => Progress(venue.Key, venue.GroupBy(level => level[1], level => (level[2], level[3]))));
        // With two dollar signs only doubled braces insert a value, and single ones remain JSON.
        PlayerDataController.Instance.Init(Rows.Read(PlayerData.Parse, $$"""
            {'id':'p', 'name':'p', 'createdAt':'2020-01-01T00:00:00Z', 'avatar':{'id':1}, 'closet':{'id':1},
             'energy':{'energy':0, 'updatedAt':0, 'regularEnergyCap':0},
             'inventory':[{{inventory}}], 'venues':[{{string.Join(',', venues)}}]}
            """));
    }

    private static string Venue(string id, IEnumerable<IGrouping<string, string>> chapters, string inChapters)
    {
        // Inserted as a value, so its braces are single, while those in the interpolated strings
        // below must be doubled.
        const string Stars = "[{'type':'coins', 'target':1, 'star':1}, {'type':'coins', 'target':2, 'star':2}, "
            + "{'type':'coins', 'target':3, 'star':3}]";
        var rows = chapters.Select(chapter =>
        {
            var levels = chapter.Select(level =>
                $"{{'id':{level}, 'type':'story', 'venueLayoutId':1, 'lockedByQuest':false, 'energyCost':5, "
                + "'forceMinQueueDelayForNumberOfParties':0, 'minQueueDelayInMilliseconds':0, "
                + "'maxQueueDelayInMilliseconds':0, 'endConditionType':'seconds', 'endConditionTarget':60, "
                + $"'infiniteEligible':false, 'winConditions':{Stars}}}");
            return $"{{'id':{chapter.Key}, 'locIdName':'', 'locIdDescription':'', {inChapters}, "
                + $"'levels':[{string.Join(',', levels)}]}}";
        });
        return $"{{'id':{id}, 'initialQueueSize':3, 'maxQueueSize':3, 'locIdName':'', 'locIdDescription':'', "
            + $"'neighborhoodId':1, 'chapters':[{string.Join(',', rows)}]}}";
    }

    private static string Progress(string id, IEnumerable<IGrouping<string, (string Id, string Stars)>> chapters)
    {
        var rows = chapters.Select(chapter =>
        {
            // Stars become the conditions from 1 up to their number: 2 gives [1,2], and 0 gives an
            // empty list, a level that was tried without success.
            var levels = chapter.Select(level => $"{{'id':{level.Id}, 'attempts':1, 'winConditionsMet':["
                + $"{string.Join(',', Enumerable.Range(1, int.Parse(level.Stars)))}]}}");
            // The highest listed level counts as the furthest unlocked one. The total of stars
            // stays 0 whatever the levels say, so a test cannot rely on it.
            return $"{{'id':{chapter.Key}, 'furthestLevelIdUnlocked':{chapter.Max(level => int.Parse(level.Id))}, "
                + "'totalStarsEarned':0, 'attempted':true, "
                + $"'levels':[{string.Join(',', levels)}]}}";
        });
        return $"{{'id':{id}, 'queueSize':3, 'nextHelperBoostAvailableAt':0, 'chapters':[{string.Join(',', rows)}]}}";
    }
}
