/*
 * Tests invitations between players on turns of several players who share one store. Link lets a
 * friend enter Anna's code, Win earns him stars, and the Collect methods fetch what Anna gets for
 * his coming and for his stars. Rewards are paid once: a repeated request succeeds with an empty
 * list, while one that is not yet due is refused.
 */
namespace Marrowick.Server.Tests;

/// <summary>Anna, who has completed the pizzeria, invites friends.</summary>
public sealed class FriendTests : IDisposable
{
    private const string Anna = "anna", Tom = "tom";
    private const double Day = 24 * 60 * 60;

    private readonly TestTurns m_Turns = new(player: "pizzeria", hasOneGame: true);

    public FriendTests() => m_Turns.Save(m_Turns.BeginAsNewPlayer(Anna));

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Both_get_something_when_a_friend_comes_and_when_he_has_his_stars()
    {
        Assert.True(Link(Tom).IsReferralAccepted);
        // Repeated, because the answer was lost.
        Assert.True(Link(Tom).IsReferralAccepted);
        Assert.Single(Show().Referrals);
        Assert.Equal([Currency(1, 200)], m_Turns.Do(FriendRewards.CollectWelcome, Tom).Rewards);
        Assert.Empty(m_Turns.Do(FriendRewards.CollectWelcome, Tom).Rewards);
        Assert.Equal([Currency(2, 3)], CollectFor(0));
        Assert.Empty(CollectFor(0));
        // Just one friend has come, so index 1 has no friend behind it. Index 3 stands for the
        // reward for all three, which is not due either.
        Assert.Throws<RefusedException>(() => CollectFor(1));
        Assert.Throws<RefusedException>(() => CollectFor(-1));
        Assert.Throws<RefusedException>(() => CollectFor(3));
        Assert.Throws<RefusedException>(() => CollectForStars(Tom));

        // Five levels with three stars each give the 15 that are needed.
        Win(Tom, levels: 5);
        // Once the target is reached, the reward no longer expires, even long after the thirty
        // days.
        m_Turns.Clock.Advance(60 * Day);
        var friend = Show().Referrals[0];
        Assert.Equal((15, 15), (friend.MilestoneStatus.Progress, friend.MilestoneStatus.Target));
        Assert.True(friend.MilestoneStatus.ExpiresAt > m_Turns.Begin(Anna).Now);
        Assert.Equal([Currency(2, 2)], CollectForStars(Tom));
        Assert.Empty(CollectForStars(Tom));
        Assert.Equal([Currency(2, 3)], m_Turns.Do(FriendRewards.CollectForOwnStars, Tom).Rewards);
    }

    [Fact]
    public void Without_a_shared_server_there_are_invitations_only_while_rewards_wait()
    {
        Assert.True(AreDisabled());
        Link(Tom);
        Assert.False(AreDisabled());
        CollectFor(0);
        Assert.True(AreDisabled());
        Win(Tom, levels: 5);
        Assert.False(AreDisabled());
        CollectForStars(Tom);
        Assert.True(AreDisabled());

        // DisableIfAlone answers with something when invitations are off and with null when they
        // are on.
        bool AreDisabled() => m_Turns.Do(Friends.DisableIfAlone, Anna) is not null;
    }

    [Fact]
    public void Stars_count_for_thirty_days()
    {
        Link(Tom);
        Win(Tom, levels: 2);
        // Exactly thirty days later is already too late: the 6 stars from two levels stay, and the
        // later wins add nothing.
        m_Turns.Clock.Advance(30 * Day);
        Win(Tom, levels: 5);

        Assert.Equal(6, Show().Referrals[0].MilestoneStatus.Progress);
        Assert.Throws<RefusedException>(() => CollectForStars(Tom));
        Assert.Throws<RefusedException>(() => m_Turns.Do(FriendRewards.CollectForOwnStars, Tom));
    }

    [Fact]
    public void An_invitation_is_for_new_players_and_there_are_three()
    {
        // Nobody can accept his own invitation.
        Assert.False(Link(Anna).IsReferralAccepted);
        // Having won levels before the code is entered makes this player no longer new.
        Win("veteran", levels: 5);
        Assert.False(Link("veteran").IsReferralAccepted);
        Assert.False(Link(Tom, "ABCD2345").IsReferralAccepted);
        foreach (var friend in new[] { Tom, "mia", "otto" })
            Assert.True(Link(friend).IsReferralAccepted);
        // Three friends have been accepted, so the code is used up.
        Assert.False(Link("fourth").IsReferralAccepted);
        // Tom can invite others, but not Anna.
        var his = m_Turns.Do(Friends.FindCode, Tom);
        Assert.False(Link(Anna, his).IsReferralAccepted);
        // Mia already came through Anna and cannot be invited a second time.
        Assert.False(Link("mia", his).IsReferralAccepted);

        // Index 3 follows the three friends, 0 to 2, and pays the extra reward for all of them
        // together.
        Assert.Equal([Currency(2, 8)], CollectFor(3));
        Assert.Empty(CollectFor(3));
        Assert.Null(m_Turns.Do(turn => Friends.ShowInvitation(turn, new(Tom)), Anna).InviteeData);
        Assert.Null(m_Turns.Do(Friends.Show, Tom).Data);
    }

    [Fact]
    public void Whoever_guesses_has_to_wait_also_after_a_restart()
    {
        // A wrong code is answered with false. After five of them even the right code throws,
        // until 15 minutes have passed.
        for (var i = 0; i < 5; i++)
            Assert.False(Link(Tom, $"WRONG{i}").IsReferralAccepted);
        Assert.Throws<RefusedException>(() => Link(Tom));
        m_Turns.Clock.Advance(15 * 60);
        Assert.True(Link(Tom).IsReferralAccepted);
    }

    [Fact]
    public void A_friend_who_deletes_himself_leaves_what_he_has_earned()
    {
        Link(Tom);
        Win(Tom, levels: 5);
        m_Turns.Do(
            turn =>
            {
                Players.Delete(turn);
                return true;
            },
            Tom);

        var friend = Show().Referrals[0].Player;
        // The referral stays under a substitute id, so that nothing leads back to Tom but Anna can
        // still collect with it.
        Assert.NotEqual(Tom, friend.Id);
        Assert.Equal([Currency(2, 2)], CollectForStars(friend.Id));
    }

    private static ItemQuantity Currency(int id, int quantity) => new("currency", id, quantity);

    /// <summary>
    /// Without a code it takes the one that Anna sees, in lower case, so each accepted link also
    /// shows that case does not matter.
    /// </summary>
    private Friends.LinkAnswer Link(string player, string? code = null) =>
        m_Turns.Do(turn => Friends.Link(turn, new(code ?? Show().InviteReferralCode.ToLowerInvariant())), player);

    private InviterAnswer.Standing Show() => m_Turns.Do(Friends.Show, Anna).Data!;

    private ItemQuantity[] CollectFor(int index) =>
        m_Turns.Do(turn => FriendRewards.CollectForComing(turn, new(index)), Anna).Rewards;

    private ItemQuantity[] CollectForStars(string friend) =>
        m_Turns.Do(turn => FriendRewards.CollectForStars(turn, new(friend)), Anna).Rewards;

    /// <summary>Wins levels with three stars each.</summary>
    private void Win(string player, int levels) => m_Turns.Do(
        turn =>
        {
            // Finishes each level with a play built by hand instead of one from Shifts.Start, and
            // scores the target of the last win condition, which earns all three stars.
            for (var id = 1; id <= levels; id++)
            {
                var path = new LevelPath(1, 1, id);
                var points = turn.Rules.Get<LevelTable>().FindLevel(path)!.WinConditions[^1].Target;
                Shifts.Finish(turn, new LevelPlay { Level = path }, new LevelResult(points, points, points, [], []));
            }
            return true;
        },
        player);
}
