/*
 * Tests the letters in the mailbox with their gifts and clips, and then the windows that the
 * server sends. The mailbox tests open "InboxModal" from the town, collect or watch, close the
 * rewards and compare balances with those read before. They wait for a scene and let it settle
 * before they click, except where an early click is the point of the test. The windows of the
 * server are worked off by GoThroughWindows, which uses Answer for surveys, over several restarts
 * until none is left.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the mailbox, and windows that the server requests.</summary>
public sealed class LetterTests : PlayTest
{
    private static int Coins => Player.GetCurrencyBalance(1);

    [Fact]
    public void The_mailbox_has_a_hundred_coins_for_a_new_player_once_though_the_answer_is_lost()
    {
        Run.StartInTown();
        Run.Await("Letters/icon-letters");
        var coins = Coins;
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Run.Settle();

        // Has to be set before the tap, because it concerns the next answer of this kind. The
        // retry must then not pay a second hundred.
        BadLine.LoseNextAnswer<InboxCollectRequest>();
        Run.Tap("InboxModal/Collect");
        Run.Tap("Retry", 60);
        Run.AwaitScene("RewardsModal");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Settle();

        Assert.Equal(coins + 100, Coins);
        Assert.False(Run.Sees("Letters/icon-letters"));
        // An empty mailbox must not open, so the map is still on top after two seconds.
        Run.Tap("Mailbox");
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
        TakeErrors();
    }

    [Fact]
    public void A_click_on_the_mailbox_that_has_just_closed_itself_opens_nothing_behind_it()
    {
        Run.StartInTown();
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Run.Settle();
        // Keeps the point on the screen and not the object, so the later clicks land there
        // whatever is on top.
        var diner = Run.PlaceOf(Run.Await("Venue 1"));
        Run.Tap("InboxModal/Collect");
        Run.AwaitScene("RewardsModal");
        Run.Settle();
        Run.Press(Key.Escape);
        // Ends in the first moment in which the map is alone and no transition runs. Settling here
        // would let the short time pass in which the click has to be ignored.
        Run.Until(static () => SceneManager.Instance is { IsTransitioning: false } scenes && scenes.IsOnlyLoadedScene(ScenePaths.kMap));

        Run.Tap(diner);
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
        // The same point works two seconds later, which proves that the first click was ignored
        // and did not simply miss.
        Run.Tap(diner);
        Run.AwaitScene("PooledChapterMenu");
    }

    [Fact]
    public void A_letter_with_a_gift_opens_first_and_the_next_unread_one_after_it()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Run.Settle();

        // Stored before the gift is taken, to compare the rows with afterwards.
        var places = FindPlaces();
        Run.Tap("InboxModal/Collect");
        Run.AwaitScene("RewardsModal");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene("InboxModal");
        Run.Settle();

        Assert.Equal("The Lantern Nights", Run.Text("InboxModal/Letter"));
        // The next click has to find the letter that it aims at.
        Assert.Equal(places, FindPlaces());

        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Run.Settle();
        // Both have been read, but not the older one with a clip.
        Run.Await("InboxModal/Watch");

        // The heights of the letters in the order in which they are found. A row that moved, came
        // or went makes the lists differ.
        float[] FindPlaces() =>
            [.. Run.Host.Scenes.FindAll<InboxMessageCell>().Select(static cell => cell.Transform.Position.Y)];
    }

    [Fact]
    public void The_letter_with_a_clip_goes_once_the_clip_has_paid()
    {
        Options = Options with { Player = "1-3-1" };
        Run.StartInTown();
        var pearls = Player.GetCurrencyBalance(2);
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Run.Settle();
        // There is room for the first letter too.
        Assert.Equal(0, InboxModal.CurrentInstance!.m_MessageScroller.Content!.AnchoredPosition.Y, 0.1f);
        // Taps the place of the letter, as the clip can only be started once its letter is open.
        Run.Tap(Run.PlaceOf(Run.Await("InboxModal/finn")));
        Run.Tap("InboxModal/Watch");
        // The clip has to play first, so this wait gets a longer limit.
        Run.AwaitScene("RewardsModal", 30);
        Run.Settle();
        Picture("letters-after-clip");

        Assert.Equal(pearls + 1, Player.GetCurrencyBalance(2));
        // The letter must be gone from the data as well as from the window, or it would be back at
        // the next opening.
        Assert.False(InboxManager.Instance.Messages!.Exists(InboxManager.IsMailBoxAd));
        Assert.False(Run.Sees("InboxModal/Watch"));
    }

    /// <summary>
    /// The text goes between the brackets of "assets": the empty one makes an empty list, the other
    /// a list with one picture.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"bundle": "bundle_portraits", "name": "otis-default", "assetTypeTags": "main_image,default"}""")]
    public void A_message_only_has_a_frame_if_it_has_a_picture(string picture)
    {
        Run.StartInTown();
        // With two dollar signs only double braces are filled in, so the single braces of the JSON
        // can stay as they are.
        var message = $$"""
            {
              "id": 1, "assets": [{{picture}}], "locIdTitle": "Loading:Tip:Mood", "locIdDescription": "Loading:Tip:Bin",
              "hasClose": true, "locIdDeepLinkActionMain": "", "locIdDeepLinkActionSecondary": "", "questions": []
            }
            """;
        // The message is built here and shown directly, so the test does not depend on what the
        // server has to send.
        GenericSystemModal.Show(
            new SystemModal(new DictParser(Json.ParseObject(message), typeof(SystemModal))), null, callDismissAPI: false);
        Run.AwaitScene("GenericSystemModal");
        Run.Settle();
        Picture($"message-{picture.Length}");

        Assert.Equal(picture.Length > 0, Run.Sees("GenericSystemModal/Banner"));
    }

    /// <summary>A window for returning players, a quiz, a message, a survey and a page to read.</summary>
    [Fact]
    public void All_windows_of_the_server_come_within_a_few_returns_and_are_answered()
    {
        Options = Options with { Player = "1-3-8", Trial = "modals", HasNews = true };
        Run.StartInTown();
        var pearls = Player.GetCurrencyBalance(2);
        var seen = new List<string>();
        GoThroughWindows(seen);
        // Windows that cannot be closed must be answered in the first visit, so only those with
        // hasClose may be left.
        Assert.DoesNotContain(SystemModalManager.Instance.SystemModals, static modal => !modal.hasClose);
        // At most seven more visits, each ten minutes after the last. If that is not enough, the
        // check for an empty list below fails.
        for (var visit = 0; visit < 7 && SystemModalManager.Instance.SystemModals.Length > 0; visit++)
        {
            Run.Restart(600);
            Run.StartInTown();
            GoThroughWindows(seen);
        }

        Assert.Empty(SystemModalManager.Instance.SystemModals);
        Assert.Contains("GenericSystemModal", seen);
        Assert.Contains("Survey", seen);
        Assert.Equal(pearls + 15, Player.GetCurrencyBalance(2));
    }

    /// <summary>
    /// Answers or closes windows until none has come for a while, and adds each to the list. A
    /// round takes half a second, so 20 quiet rounds at the start are ten seconds.
    /// </summary>
    private void GoThroughWindows(List<string> seen)
    {
        for (var quiet = 0; quiet < 20; quiet++)
        {
            Run.Wait(0.5);
            // A window that still moves counts as a quiet round too, and is dealt with once it
            // rests.
            if (Run.TopScene is null or "Map" || !Run.IsAtRest)
                continue;
            quiet = 0;
            // Added on each pass, so a survey with several pages is listed several times.
            seen.Add(Run.TopScene);
            Picture($"modal-{seen.Count}");
            // It has to fall down first.
            Run.Wait(1);
            // A survey is only closed with Escape if none of its buttons can be tapped.
            if (Run.TopScene != "Survey" || !Answer())
                Run.Press(Key.Escape);
        }
    }

    /// <summary>
    /// Tries the buttons in this order and stops at the first that takes a tap. "Send" and "Next"
    /// come before the answers, so a page that is ready is left and not answered again.
    /// </summary>
    private bool Answer() =>
        new[] { "Send", "Next", "Answers/Answer", "Answers/Choice", "Read" }.Any(part => Run.TryTap($"Survey/{part}"));
}
