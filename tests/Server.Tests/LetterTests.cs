/*
 * Works on turns directly, without a running server. Tests send or collect letters and complete
 * modals within a turn, then often pass it to SaveAndGoOn, which stores it and begins another, so
 * that later checks see what was really saved. A new player already has one letter, from Mabel,
 * which the counts and indexes in the tests include.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests letters, and windows that the server requests.</summary>
public sealed class LetterTests : IDisposable
{
    private const double Day = 24 * 60 * 60;
    private const int Quiz = 5002;
    private const int Episodes = 34;

    private readonly TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Mabels_letter_pays_a_hundred_coins_once_and_cannot_be_thrown_away_before()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var coins = Coins(turn);
        var letter = Assert.Single(InboxCalls.Show(turn).Messages);
        Assert.Equal("mabel", letter.SenderId);

        // The first list marks letters as read, the second removes them. This letter is named in
        // both but stays, because its gift was not collected.
        Assert.True(Assert.Single(InboxCalls.Update(turn, new([letter.Id], [letter.Id])).Messages).IsRead);
        // The uncollected gift also keeps the letter from expiring, even after 400 days.
        m_Turns.Clock.Advance(400 * Day);
        turn = SaveAndGoOn(turn);
        Assert.Equal(100, Assert.Single(InboxCalls.Collect(turn, new(letter.Id)).Rewards).Quantity);
        turn = SaveAndGoOn(turn);
        // Collecting again is not refused; it just returns no rewards.
        Assert.Empty(InboxCalls.Collect(turn, new(letter.Id)).Rewards);

        Assert.Equal(coins + 100, Coins(turn));
        // Another welcome must not send the letter again.
        Players.Welcome(turn);
        Assert.Empty(InboxCalls.Show(turn).Messages);
    }

    [Fact]
    public void A_letter_without_a_gift_goes_by_itself_or_when_the_player_wants()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        Inbox.Send(turn, new Letter("a", "b"));
        Inbox.Send(turn, new Letter("c", "d"));
        Assert.Equal(3, InboxCalls.Show(turn).Messages.Length);

        var second = InboxCalls.Show(turn).Messages[1].Id;
        Assert.Equal(2, InboxCalls.Update(turn, new([], [second])).Messages.Length);
        // After 15 days the remaining letter without a gift is gone as well, and one is left.
        m_Turns.Clock.Advance(15 * Day);
        Assert.Single(InboxCalls.Show(SaveAndGoOn(turn)).Messages);
    }

    [Fact]
    public void What_was_left_behind_several_times_comes_in_one_letter()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        foreach (var title in new[] { "a", "b", "a" })
            Inbox.SendLeftBehind(turn, title, [ItemQuantity.Coins(100)]);

        // Skips the letter that each new player has. The two gifts titled "a" add up to 200, and
        // their letter now comes after "b".
        var letters = InboxCalls.Show(turn).Messages[1..];
        Assert.Equal([("b", 100), ("a", 200)], letters.Select(letter => (letter.Subject, letter.Items.Single().Quantity)));
    }

    [Fact]
    public void A_letter_about_an_event_goes_with_it()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(new ItemQuantity("featureUnlock", Episodes, 1));
        Players.Welcome(turn);

        var letter = InboxCalls.Show(turn).Messages[^1];
        Assert.Equal("letter:season:subject", letter.Subject);
        Assert.Equal(Calendar.RunAround(RunKind.Episode, turn.Now).End, letter.Expires);
    }

    [Fact]
    public void Vera_pays_once_for_all_answers_and_nothing_for_a_closed_window()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // The quiz is refused until the player has progress in the level added below.
        Assert.Throws<RefusedException>(() => Modals.Complete(turn, new(Quiz, [], Dismissed: true)));
        turn.State<LevelState>().Progress.Add(new LevelProgress { Level = new LevelPath(1, 3, 5), Stars = [1] });
        turn = SaveAndGoOn(turn);

        Assert.Empty(Modals.Complete(turn, new(Quiz, [], Dismissed: true)).Rewards);
        // Closing the window completed it, so answers that come later earn nothing.
        Assert.Empty(Modals.Complete(turn, new(Quiz, [new(1, [1]), new(2, [4])], Dismissed: false)).Rewards);

        // Forgets that the quiz was completed, so that it can be answered once more and paid.
        turn.State<ModalState>().Done.Clear();
        var answers = new Modals.Response[] { new(1, [2]), new(2, [4]) };
        Assert.Equal(5, Assert.Single(Modals.Complete(turn, new(Quiz, answers, Dismissed: false)).Rewards).Quantity);
        turn = SaveAndGoOn(turn);
        Assert.Empty(Modals.Complete(turn, new(Quiz, answers, Dismissed: false)).Rewards);
        // The stored answer is the one from the paid attempt, not the [1] sent after the window
        // was closed.
        Assert.Equal([2], turn.State<ModalState>().Answers[1]);
        Assert.Throws<RefusedException>(() => Modals.Complete(turn, new(4711, [], Dismissed: false)));
    }

    private static int Coins(Turn turn) => Inventory.Count(turn, "currency", 1);

    /// <summary>
    /// Callers must go on with the returned turn, as the one passed in is already saved.
    /// </summary>
    private Turn SaveAndGoOn(Turn turn)
    {
        m_Turns.Save(turn);
        return m_Turns.Begin();
    }
}
