/*
 * Checks how the treats of a board are collected and counted, with a double in place of the
 * server. ShowBoard starts a town, asks for the board's state and answers with two ordinary
 * rewards and a last one, whose flags each case chooses.
 */
namespace Marrowick.Game.Tests;

public sealed class BriskoDelightManagerTests : GameTest
{
    [Theory]
    [InlineData(2, "0 1 2")]
    [InlineData(1, "0")]
    public void The_last_treat_is_collected_with_the_others(int reached, string collected)
    {
        ExpectErrors("MISSING CONFIG");
        var server = new ServerDouble();
        var board = ShowBoard(server, reached, "[false, false]");
        var isDone = false;
        var indices = new List<int>();
        board.CollectWithOthers(0, () => isDone = true);
        // Each answer lets the next request out, until the callback ends the loop. With both
        // milestones reached, index 2, one past the ordinary rewards, stands for the last treat.
        while (!isDone)
            indices.Add(((CollectBriskoDelightRewardRequest)server.Answer("{'success':true, 'rewards':[]}")).RewardIndex);
        Assert.Equal(collected, string.Join(' ', indices));
    }

    /// <summary>
    /// Two reached with only the first collected leaves the second and the last treat, hence 2.
    /// </summary>
    [Theory]
    [InlineData(1, "[true, false]", "false", 0)]
    [InlineData(2, "[true, false]", "false", 2)]
    [InlineData(2, "[true, true]", "false", 1)]
    [InlineData(2, "[true, true]", "true", 0)]
    public void The_badge_counts_every_treat_that_waits(int reached, string collected, string isLastCollected, int count)
    {
        ExpectErrors("MISSING CONFIG");
        var board = ShowBoard(new ServerDouble(), reached, collected, isLastCollected);
        Assert.Equal(count, board.GetReadyToClaimRewardCount());
    }

    private static BriskoDelightManager ShowBoard(
        ServerDouble server, int reached, string collected, string isLastCollected = "false")
    {
        Town.Build("1.1.1");
        Town.Play("1.1.1:0");
        var board = BriskoDelightManager.Instance;
        board.GetBriskoDelightMilestoneState(null);
        const string reward = "{'id':1, 'contents':[]}";
        // The space between the final braces matters: two together would be read as the end of an
        // interpolation.
        server.Answer($$"""
            {'success':true, 'briskoDelightClient':{'configId':1, 'levelRemainingForNextMilestone':1,
            'milestoneCompleted':{{reached}}, 'briskoDelightRewards':[{{reward}}, {{reward}}],
            'collectedRewards':{{collected}}, 'expiresAt':9000000000000, 'metaReward':{{reward}},
            'metaRewardCollected':{{isLastCollected}}, 'eligible':true} }
            """);
        return board;
    }
}
