/*
 * Checks how the tags of a map item limit the time in which it can be had. The single test builds
 * a town with five tags and asks ExpiryUtils about an item at second 5.
 */
namespace Marrowick.Game.Tests;

public sealed class ExpiryUtilsTests : GameTest
{
    public ExpiryUtilsTests() => ExpectErrors("MISSING CONFIG");

    /// <summary>
    /// The result -1 means no limit and 0 means not to be had now. With several tags the latest end
    /// counts, so till9 and till7 give 9000. The tag later starts at 6000 and till2 ended at 2000,
    /// so both give 0 at 5000.
    /// </summary>
    [Theory]
    [InlineData("", -1)]
    [InlineData("'always'", -1)]
    [InlineData("'till9'", 9000)]
    [InlineData("'till9', 'till7'", 9000)]
    [InlineData("'later'", 0)]
    [InlineData("'till2'", 0)]
    public void A_look_of_the_town_can_be_had_as_long_as_its_tags_say(string tags, long expected)
    {
        Town.Build("1.1.1", $$"""
            'tags':[{'id':'always'}, {'id':'till2', 'endDate':2000}, {'id':'till7', 'endDate':7000},
                    {'id':'till9', 'endDate':9000}, {'id':'later', 'startDate':6000}],
            'mapItemGroups':[{'id':1, 'items':[{'id':5, 'tags':[{{tags}}], 'prerequisiteCharacterId':0,
                                                'prerequisiteCharacterLevel':0, 'prerequisiteQuestId':0}]}]
            """);
        var now = DateTime.UnixEpoch.AddSeconds(5);
        Assert.Equal(expected, ExpiryUtils.GetSoonestExpiryTimeMS(AwardableItemType.MapItem, 5, now));
        // Item 6 is not in the configuration and gives 0, like an item whose time is over.
        Assert.Equal(0, ExpiryUtils.GetSoonestExpiryTimeMS(AwardableItemType.MapItem, 6, now));
    }
}
