/*
 * Plays an invitation from both sides: the inviter's game runs on the test's own thread, the
 * friend's game on a second one, and both use the same servers and clock. InviteFriend prepares
 * the inviter, takes the link from the clipboard and lets the friend's game run to its end before
 * it leads the inviter back to town. The two gift tests build on that state, while the last test
 * feeds links straight to the link handler.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Two games, each with its files, on one server.</summary>
public sealed class FriendTests : PlayTest
{
    private const int Coins = 1;

    [Fact]
    public void A_friend_comes_by_a_link_and_both_get_something()
    {
        InviteFriend();
        OpenFriends();
        Run.AwaitScene("InviterScreen");
        Run.Wait(1);
        // Read before the tap, so that the difference is the gift alone: 300 coins for the
        // inviter, against 200 for the friend in Accept.
        var coins = Player.GetCurrencyBalance(Coins);
        Run.Tap("Came/Gift");
        Run.AwaitScene("RewardsModal");
        Assert.Equal(coins + 300, Player.GetCurrencyBalance(Coins));
    }

    [Fact]
    public void Developers_collect_the_first_gift_by_a_key()
    {
        Options = Options with { IsDeveloper = true };
        InviteFriend();
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Alt));
        Run.Press(Key.I);
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.Alt));
        Run.AwaitScene("CollectRewardModal");
        Run.Wait(1);
        Assert.Contains(Run.Texts(), static text => text.Contains("300"));
    }

    /// <summary>He has come, and the player is in town again.</summary>
    private void InviteFriend()
    {
        Run.StartInTown();
        Run.ReachLevel(new LevelPath(2, 2, 8));
        Run.Restart();
        Run.StartInTown();
        OpenFriends();
        Run.Tap("InviterNameEntryModal/That's me!");
        Run.AwaitScene("InviterScreen");
        Run.Wait(1);
        Run.Tap("Invite");
        Run.Until(() => Runtime.Clipboard.Text.Contains("marrowick://"), what: "the invitation");
        // The copied text may have words before the link; this keeps everything from the scheme to
        // the end, so the link must come last in the text.
        var link = Runtime.Clipboard.Text[Runtime.Clipboard.Text.IndexOf("marrowick://", StringComparison.Ordinal)..];
        var options = new RunOptions { Servers = Run.Servers, Time = Options.Time, Link = link, HasNews = true };

        // A game belongs to its thread.
        Exception? fault = null;
        // An exception that escaped this thread would end the test process, so it is recorded here
        // and asserted on the test's thread after Join.
        var friend = new Thread(() => fault = Record.Exception(() => Accept(options)));
        friend.Start();
        friend.Join();
        Assert.Null(fault);

        Run.Press(Key.Escape);
        Run.AwaitScene("ProgressModal");
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    [Fact]
    public void Nobody_invites_himself_and_no_forged_link_does_harm()
    {
        Run.StartInTown();
        Run.ReachLevel(3);
        // An empty code, an encoded space, markup and 40 letters must each leave the state as if
        // no invitation had come.
        foreach (var code in new[] { "", "%20", "<b>x</b>", new string('A', 40) })
            DeepLinkManager.HandleUrl($"marrowick://receive_friend_invite?referral_code={code}&inviter_name=x");
        Assert.Equal(InviteeManager.InviteReceivedState.InviteNotReceived, InviteeManager.Instance.InviteState);

        DeepLinkManager.HandleUrl(
            "marrowick://receive_friend_invite?referral_code=ABCD2345&inviter_name=%3Csize%3D900%3EA%20very%20long%20name");
        // The expected text is the first 16 characters of the decoded name: ten for the size tag,
        // six for "A very".
        Assert.Equal("<size=900>A very", InviteeManager.Instance.InviterName);
        Run.Ask(done => PlayerHttpController.Instance.RequestSetDisplayName("Skipper", (isSet, _, _, _) => done(isSet)));
        Run.AwaitScene("GenericMessage");
        Run.Tap("GenericMessage/OK");
        Assert.Equal(InviteeManager.InviteReceivedState.InviteCodeRejected, InviteeManager.Instance.InviteState);
    }

    private static void Accept(RunOptions options)
    {
        using var run = new GameRun(options);
        run.StartInTown();
        run.AwaitScene("InviteeNameEntryModal", 60);
        run.Tap("InviteeNameEntryModal/That's me!");
        run.AwaitScene("InviteeScreen", 60);
        run.Wait(1);
        var coins = Player.GetCurrencyBalance(Coins);
        run.Tap("To take/Take it");
        run.AwaitScene("RewardsModal");
        Assert.Equal(coins + 200, Player.GetCurrencyBalance(Coins));
    }

    private void OpenFriends()
    {
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Run.Tap("ProgressModal/Events");
        Run.Await("InviteFriendsSlot/Go");
        Run.Tap("InviteFriendsSlot/Go");
    }
}
