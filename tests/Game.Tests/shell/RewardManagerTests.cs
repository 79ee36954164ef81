/*
 * Checks how reward requests are gathered into one server call, answered from the cache and
 * dropped on a restart. Each callback writes a line to m_Told, so its content shows who was
 * answered and in which order, while m_Server holds the calls and supplies the replies.
 */
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class RewardManagerTests : GameTest
{
    private readonly ServerDouble m_Server;
    private readonly List<string> m_Told = [];

    public RewardManagerTests() => m_Server = new ServerDouble();

    private static RewardManager Rewards => RewardManager.Instance;

    [Fact]
    public void What_is_asked_for_within_a_second_goes_out_in_one_call()
    {
        Rewards.GetRewardAsync(5, Tell);
        Step(Clock.FrameRate / 2);
        Rewards.GetRewardAsync(7, Tell);
        Rewards.LoadUncachedRewards([5, 9], ok => m_Told.Add($"{ok}"));
        Assert.True(Rewards.IsRequestBatchPending);
        m_Server.AwaitCall();
        Assert.False(Rewards.IsRequestBatchPending);
        Assert.Contains("\"rewardIds\":[5,7,9]", Encoding.UTF8.GetString(m_Server.Call!.Body!));
        m_Server.Answer("{'success':true, 'rewards':[{'id':5}, {'id':9}]}");
        // Reward 5 was asked for twice but sent once. Reward 7 is missing from the reply, so its
        // caller gets null, logged as "none".
        Assert.Equal(["5", "none", "True"], m_Told);

        m_Told.Clear();
        Rewards.GetRewardAsync(9, Tell);
        Rewards.LoadRewards([], ok => m_Told.Add($"{ok}"));
        // Reward 9 is cached by now and an empty list needs nothing, so both are answered at once
        // without a second call.
        Assert.Equal(["9", "True"], m_Told);
        Assert.Single(m_Server.Paths);
    }

    [Fact]
    public void Whoever_lets_the_player_wait_need_not_wait_for_others()
    {
        Rewards.LoadRewards([5], ok => m_Told.Add($"{ok}"));
        Rewards.HurryRequestBatch();
        Assert.Single(m_Server.Paths);
        Step(2 * Clock.FrameRate);
        Assert.Empty(m_Told);
        m_Server.Answer("{'success':true, 'rewards':[{'id':5}]}");
        Assert.Equal(["True"], m_Told);
    }

    [Fact]
    public void A_restart_forgets_all_and_does_not_hold_up_what_is_asked_for_after_it()
    {
        Rewards.LoadRewards([5], ok => m_Told.Add($"before {ok}"));
        Step(Clock.FrameRate / 2);
        ASingleton.ForgetPlayerEverywhere();
        Rewards.LoadRewards([5], ok => m_Told.Add($"after {ok}"));
        m_Server.Answer("{'success':true, 'rewards':[{'id':5}]}");
        // The restart answers the earlier request with False, and the reply then serves only the
        // later one.
        Assert.Equal(["before False", "after True"], m_Told);
        ASingleton.ForgetPlayerEverywhere();
        Assert.Null(Rewards.GetRewardSync(5));
    }

    private void Tell(RewardForClient? reward) => m_Told.Add(reward is null ? "none" : $"{reward.id}");
}
