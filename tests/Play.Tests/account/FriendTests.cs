/*
 * Plays an invitation from both sides: Run is the game of the player who invites, and
 * PlayElsewhere starts the friend's game with the link. InviteFriend does the common part: it gets
 * the link from the clipboard, has the friend accept it and then runs the given continuation in
 * his game. Gifts are checked by the balance before and after, where the static Player belongs to
 * whichever game is being played. FindInvitations also serves FriendGiftTests, which expects the
 * opposite result.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class FriendTests : SharedServerTest
{
    private const int Coins = 1, Pearls = 2;

    [Fact]
    public void Both_get_something_when_a_friend_comes_by_a_link_and_when_he_has_his_stars()
    {
        var link = InviteFriend(EarnStars);
        OpenFriends();
        Run.AwaitScene("InviterScreen");
        Run.Wait(1);
        // Read after the friend's game has ended, so this is the balance of the player who invited
        // him.
        var pearls = Player.GetCurrencyBalance(Pearls);
        Run.Tap("Came/Gift");
        CloseRewards(Run, "InviterScreen");
        Run.Tap("Stars/Gift");
        CloseRewards(Run, "InviterScreen");
        // The two gifts, of 3 and 2 pearls, make 5 more than before.
        Assert.Equal(pearls + 3 + 2, Player.GetCurrencyBalance(Pearls));

        BackToTown();
        // The player opens the link that he sent himself, and the game has to answer with a
        // message.
        DeepLinkManager.HandleUrl(link);
        Run.AwaitScene("GenericMessage");
        Assert.Contains("The invitation", Run.Texts());
    }

    [Fact]
    public void Shop_and_events_offer_invitations()
    {
        Options = Options with { Player = "all" };
        Assert.Equal((true, true), FindInvitations(Run));
    }

    /// <summary>Returns whether the shop and the list of events offer to invite friends.</summary>
    internal static (bool InShop, bool InEvents) FindInvitations(GameRun run)
    {
        run.StartInTown();
        Stop.Find("GlobalStore")!.Open(run);
        // Has to be read while the shop is open, as the next key closes it.
        var isInShop = run.Sees("Friends/Invite");
        run.Press(Key.Escape);
        run.AwaitScene("Map");
        Stop.Find("ProgressModal.Events")!.Open(run);
        // The slots may come later than the window, and a search made too early would miss the
        // invitation.
        run.Wait(3);
        return (isInShop, run.Host.Scenes.FindAll<InviteFriendsEventSlot>().Any());
    }

    [Fact]
    public void Developers_collect_the_first_gift_by_a_key()
    {
        Options = Options with { IsDeveloper = true };
        InviteFriend(static _ => { });
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Alt));
        Run.Press(Key.I);
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.Alt));
        Run.AwaitScene("CollectRewardModal");
        Run.Wait(1);
        Assert.Contains(Run.Texts(), static text => text.Contains('3'));
    }

    /// <summary>Invites a friend who joins, while the player returns to town.</summary>
    /// <param name="goOn">Continues the friend's game.</param>
    private string InviteFriend(Action<GameRun> goOn)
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
        var link = Runtime.Clipboard.Text[Runtime.Clipboard.Text.IndexOf("marrowick://", StringComparison.Ordinal)..];
        PlayElsewhere(
            run =>
            {
                // Returns with the friend's rewards still open, so a continuation that goes on
                // playing has to close them first, as EarnStars does.
                Accept(run);
                goOn(run);
            },
            link);
        BackToTown();
        return link;
    }

    private void BackToTown()
    {
        Run.Press(Key.Escape);
        Run.AwaitScene("ProgressModal");
        // The first key closes the friends' screen and the second the window below it. The pause
        // keeps the second from coming too early.
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    [Fact]
    public void Nobody_invites_himself_and_no_forged_link_does_harm()
    {
        Run.StartInTown();
        Run.ReachLevel(3);
        // An empty code, an encoded space, markup and a code of 40 letters: none of them may count
        // as a received invitation.
        foreach (var code in new[] { "", "%20", "<b>x</b>", new string('A', 40) })
            DeepLinkManager.HandleUrl($"marrowick://receive_friend_invite?referral_code={code}&inviter_name=x");
        Assert.Equal(InviteeManager.InviteReceivedState.InviteNotReceived, InviteeManager.Instance.InviteState);

        // Otherwise the window for the name may open first.
        Run.Ask(done => PlayerHttpController.Instance.RequestSetDisplayName("Skipper", (isSet, _, _, _) => done(isSet)));
        DeepLinkManager.HandleUrl(
            "marrowick://receive_friend_invite?referral_code=ABCD2345&inviter_name=%3Csize%3D900%3EA%20very%20long%20name");
        // The name is decoded and then cut: "<size=900>" takes 10 characters and "A very" another
        // 6, so 16 are left of the long name.
        Assert.Equal("<size=900>A very", InviteeManager.Instance.InviterName);
        Run.AwaitScene("GenericMessage");
        Run.Tap("GenericMessage/OK");
        // This code has a form that is accepted at first, unlike those above, so the state ends as
        // rejected and not as never received.
        Assert.Equal(InviteeManager.InviteReceivedState.InviteCodeRejected, InviteeManager.Instance.InviteState);
    }

    private static void Accept(GameRun run)
    {
        run.StartInTown();
        run.AwaitScene("InviteeNameEntryModal", 60);
        run.Tap("InviteeNameEntryModal/That's me!");
        run.AwaitScene("InviteeScreen", 60);
        run.Wait(1);
        // Read before the gift is taken; the 200 coins must be in the balance by the time
        // RewardsModal is shown.
        var coins = Player.GetCurrencyBalance(Coins);
        run.Tap("To take/Take it");
        run.AwaitScene("RewardsModal");
        Assert.Equal(coins + 200, Player.GetCurrencyBalance(Coins));
    }

    private static void EarnStars(GameRun run)
    {
        CloseRewards(run, "InviteeScreen");
        run.Press(Key.Escape);
        run.AwaitScene("Map");
        // Playing on to this level earns the friend the stars for which TakeStars then pays 3
        // pearls.
        run.ReachLevel(6);
        run.Settle();
        run.TapInColumn("HudInvitationButton");
        var pearls = Player.GetCurrencyBalance(Pearls);
        run.Tap("TakeStars");
        CloseRewards(run, "InviteeScreen");
        Assert.Equal(pearls + 3, Player.GetCurrencyBalance(Pearls));
    }

    private static void CloseRewards(GameRun run, string scene)
    {
        // The scene passed in is the one that appears once the rewards are closed. The waits let
        // each window come to rest before the next tap.
        run.AwaitScene("RewardsModal");
        run.Wait(1);
        run.Tap("RewardsModal/Collect");
        run.AwaitScene(scene);
        run.Wait(1);
    }

    private void OpenFriends()
    {
        Stop.Find("ProgressModal.Friends")!.Open(Run);
        Run.Tap("InviteFriendsSlot/Go");
    }
}
