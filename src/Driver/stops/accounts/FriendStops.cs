/*
 * Covers both sides of an invitation. For the inviting player, ToSlot, ToName and ToInviter follow
 * each other from the map to the inviter's screen; ToFirstInvitation runs all three in one go, and
 * ToAddress continues from there. The invited player either comes by a link, which is handed to
 * the game directly, or is prepared and finds a button on the map. The trial decides how many
 * friends have joined, so the same taps can end in different states.
 */
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for inviting friends and for invited players.</summary>
internal static class FriendStops
{
    [Stop("ProgressModal.Friends", From = "Map", Player = "2-2-8", Trial = "friends")]
    public static void ToSlot(GameRun run)
    {
        // Each click shows one waiting scene of the story first.
        while (run.TopScene != "ProgressModal")
        {
            run.Tap("Quests");
            run.Wait(1);
            // The top scene is looked at again only when the game is at rest and no story is
            // running. Otherwise the next tap on the quests could come in the middle of a story
            // scene.
            run.Until(() => run.IsAtRest && !SceneManager.Instance.StoryInProgress, what: "the end of the scene");
        }
        run.Tap("ProgressModal/Events");
        // Behind the running events.
        run.Until(
            () =>
            {
                // Drags from 250 to 700, so by 450 at a time, and only while the button is out of
                // sight. Looking again right after the drag ends the search before another one
                // could move the button away.
                if (!run.Sees("InviteFriendsSlot/Go"))
                    run.Drag(new Vector2(800, 250), new Vector2(800, 700));
                return run.Sees("InviteFriendsSlot/Go");
            },
            what: "the invitation");
    }

    [Stop("InviterNameEntryModal", From = "ProgressModal.Friends", Back = "InviterScreen")]
    public static void ToName(GameRun run) => run.Tap("InviteFriendsSlot/Go");

    [Stop("InviterScreen", From = "InviterNameEntryModal", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToInviter(GameRun run)
    {
        run.Tap("InviterNameEntryModal/That's me!");
        run.AwaitScene("InviterScreen");
        run.Wait(3);
    }

    [Stop("InviterScreen.Info", From = "InviterScreen", Back = "InviterScreen", ChangesPlayer = true)]
    public static void ToInfo(GameRun run)
    {
        run.Tap("All/icon-info");
        run.Wait(3);
    }

    /// <summary>No friend has joined yet.</summary>
    [Stop("InviterScreen.Empty", From = "Map", Player = "2-2-8", Trial = "friends=none", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToFirstInvitation(GameRun run)
    {
        // The other stops are called as plain methods, because their own trial is "friends" and
        // this way needs "friends=none" from the map on.
        ToSlot(run);
        ToName(run);
        // ToName returns right after its tap, so the scene has to be awaited before ToInviter taps
        // in it.
        run.AwaitScene("InviterNameEntryModal");
        ToInviter(run);
    }

    /// <summary>Nell asks for it after some friends have joined.</summary>
    [Stop("ConnectEmail.Friends", From = "Map", Player = "2-2-8", Trial = "friends=two", Back = "InviterScreen", ChangesPlayer = true)]
    public static void ToAddress(GameRun run)
    {
        // The taps are the same as without friends; the trial "friends=two" puts the gift on the
        // screen that they lead to.
        ToFirstInvitation(run);
        run.Tap("Came/Gift");
        run.AwaitScene("RewardsModal");
        run.Wait(1);
        run.Tap("RewardsModal/Collect");
        run.Tap("Address/Yes");
        run.AwaitScene("ConnectEmail");
        run.Wait(1);
    }

    /// <summary>
    /// Back names the stop's own scene: the back key is expected to leave it open.
    /// </summary>
    [Stop("InviteeNameEntryModal", From = "Map", Player = "first", Back = "InviteeNameEntryModal")]
    public static void ToInvitation(GameRun run)
    {
        DeepLinkManager.HandleUrl("marrowick://receive_friend_invite?referral_code=ABCD2345&inviter_name=Odette&memento_id=1");
        // Has a limit of its own, 60, instead of the default of AwaitScene.
        run.AwaitScene("InviteeNameEntryModal", 60);
    }

    [Stop("InviteeScreen", From = "Map", Player = "1-1-4", Trial = "friends=invited")]
    public static void ToGift(GameRun run)
    {
        run.TapInColumn("HudInvitationButton");
        run.AwaitScene("InviteeScreen");
        run.Wait(1);
    }

    [Stop("InviteeScreen.Stars", From = "InviteeScreen", ChangesPlayer = true, Back = "Map")]
    public static void ToStars(GameRun run)
    {
        run.Tap("To take/Take it");
        run.AwaitScene("RewardsModal");
        run.Wait(1);
        run.Tap("RewardsModal/Collect");
        // Collecting leads back to the screen of the gift, which is the one to look at, now with
        // the gift taken.
        run.AwaitScene("InviteeScreen");
        run.Wait(1);
    }
}
