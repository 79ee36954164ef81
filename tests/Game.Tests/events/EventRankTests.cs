/*
 * Checks that leaderboard ranks are kept separately for each event and not requested again while
 * they are fresh. ServerDouble stands in for the server: the test triggers a request, answers it
 * by hand, and later compares the count of requested paths.
 */
namespace Marrowick.Game.Tests;

public sealed class EventRankTests : GameTest
{
    private const int One = 11, Other = 12;

    [Fact]
    public void Each_run_asks_for_its_places_once_in_a_while()
    {
        ExpectErrors("MISSING CONFIG");
        var server = new ServerDouble();
        Town.Build("1.1.1", "'constants':[{'id':'eventLeaderboardCacheMinutes', 'value':10}]");
        Town.Play("1.1.1:1");
        // Lies between the start date 1 and the end date 2000000000 of both events, so they are
        // running.
        ServerTimeController.Instance.SetServerTime(1_000_000_000);
        var events = LTEventManager.Instance;
        events.RefreshEventInstances(force: true);
        server.Answer($"{{'success':true, 'events':[{Run(One)}, {Run(Other)}]}}");

        foreach (var id in new[] { One, Other })
        {
            events.RefreshEventLeaderboardRanks(id, null);
            server.Answer("{'success':true, 'ranks':[{'level':{'venueId':1, 'chapterId':1, 'levelId':1}, 'rank':3}]}");
            Assert.Equal(3, events.GetLeaderboardRankForEventInstanceWithId(id, new LevelPath(1, 1, 1)));
        }
        var calls = server.Paths.Count;
        // Hardly any time has passed of the ten minutes configured above, so no new path may
        // appear.
        events.RefreshEventLeaderboardRanks(One, null);
        Step(5);
        Assert.Equal(calls, server.Paths.Count);
    }

    /// <summary>
    /// With two dollar signs only the doubled braces insert the id; single ones are part of the
    /// JSON.
    /// </summary>
    private static string Run(int id) => $$"""
        {'id':{{id}}, 'templateId':1, 'venueId':1, 'chapterId':1, 'startDate':1, 'endDate':2000000000, 'rewardTiers':[],
         'unlockLevel':{'venueId':1, 'chapterId':1, 'levelId':1}, 'leaderboardStreak':0, 'claimedRewardTiers':[],
         'isCollected':false, 'levels':[]}
        """;
}
