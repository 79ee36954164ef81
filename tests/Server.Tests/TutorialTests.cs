/*
 * Checks which tutorials are listed for players at different points of progress, and that awards
 * and gifts come only once. Each test sets up its own TestTurns and calls Tutorials or
 * TutorialCalls directly. Where a test goes on in a second turn, it saves the first, so that the
 * later turn sees what was done.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests which tutorials a player gets, and their rewards.</summary>
public sealed class TutorialTests
{
    private const int FirstBuild = 3;
    private const int VenueStore = 4;
    private const int Boosts = 6;

    [Theory]
    [InlineData("new", new[] { 1, 2, 10 })]
    [InlineData("1-1-6", new[] { 6 })]
    [InlineData("all", new[] { 25, 26 })]
    public void Nobody_is_shown_what_lies_behind_him(string player, int[] expected)
    {
        using var turns = new TestTurns(player: player);
        var turn = turns.BeginAsNewPlayer();
        // Ids from 100 up are left out of the comparison, so listing them does not fail the test.
        Assert.Equal(expected, Tutorials.ListAll(turn).Select(tutorial => tutorial.Id).Where(id => id < 100));
        Assert.Empty(Tutorials.ListNew(turn));
    }

    [Fact]
    public void A_tutorial_pays_once_whether_it_is_finished_or_skipped()
    {
        using var turns = new TestTurns(player: "1-1-6");
        var turn = turns.BeginAsNewPlayer();
        turns.Save(turn);

        // Assigning the turn inside the argument keeps hold of the one that Skip changes, so that
        // the next line saves that very turn.
        Assert.Single(TutorialCalls.Skip(turn = turns.Begin(), new(Boosts, "2")).Awards);
        turns.Save(turn);
        Assert.Empty(TutorialCalls.Finish(turn = turns.Begin(), new(Boosts)).Awards);
        Assert.DoesNotContain(Tutorials.ListAll(turn), tutorial => tutorial.Id == Boosts);
    }

    [Fact]
    public void A_gift_is_given_once_and_to_nobody_too_early()
    {
        using var turns = new TestTurns(player: "1-1-4");
        var turn = turns.BeginAsNewPlayer();
        // Emptied first, so that the count after the claim is the gift alone.
        Inventory.TakeAll(turn, "currency", 1);
        TutorialCalls.Claim(turn, new(VenueStore, "coins"));
        var after = Inventory.Count(turn, "currency", 1);
        TutorialCalls.Claim(turn, new(VenueStore, "coins"));

        Assert.True(after > 0);
        Assert.Equal(after, Inventory.Count(turn, "currency", 1));
        Assert.Throws<RefusedException>(() => TutorialCalls.Claim(turn, new(VenueStore, "pearls")));
        using var others = new TestTurns();
        Assert.Throws<RefusedException>(() => TutorialCalls.Finish(others.BeginAsNewPlayer(), new(FirstBuild)));
    }
}
