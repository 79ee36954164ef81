/*
 * Covers invitations where no second game shares the server: the shop and the events must not
 * offer them, and a gift whose collection failed must remain to be collected.
 */
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.Play.Tests;

/// <summary>Tests invitations in a game with its own server, which no friend can join.</summary>
public sealed class FriendGiftTests : PlayTest
{
    [Fact]
    public void Shop_and_events_offer_no_invitations()
    {
        Options = Options with { Player = "all" };
        // The pair stands for the shop and the events; in FriendTests, with a shared server, the
        // same search has to give (true, true).
        Assert.Equal((false, false), FriendTests.FindInvitations(Run));
    }

    [Fact]
    public void A_gift_that_could_not_be_collected_can_be_tapped_again()
    {
        Options = Options with { Player = "2-2-8", Trial = "friends" };
        Run.StartInTown();
        Stop.Find("ProgressModal.Friends")!.Open(Run);
        Run.Tap("InviteFriendsSlot/Go");
        Run.Tap("InviterNameEntryModal/That's me!");
        Run.AwaitScene("InviterScreen");
        Run.Wait(1);

        Run.StopServer();
        Run.Tap("Came/Gift");
        Run.Await("ConnectionErrorDialog/Restart");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Wait(2);
        // The failed attempt must leave both the screen and the gift in place, or the second tap
        // would find nothing.
        Assert.Equal("InviterScreen", Run.TopScene);

        Run.StartServer();
        Run.Tap("Came/Gift");
        Run.AwaitScene("RewardsModal");
        // Takes the errors that the stopped server caused; they are expected here and not
        // examined.
        TakeErrors();
    }
}
