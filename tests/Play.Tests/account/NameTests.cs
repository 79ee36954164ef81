/*
 * Checks how a player gets a name: through the entry window, by keeping the suggestion, or by a
 * later change. The tests open the window, type with Send, and use AssertRefused to dismiss a
 * refusal and return to the window for another attempt.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests names and leaderboard positions of players.</summary>
public sealed class NameTests : PlayTest
{
    private const string Window = "NameEntryModal";

    [Fact]
    public void Names_that_are_taken_or_marked_up_are_refused_and_a_good_one_stands_on_the_board()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        NameEntryModal.OpenIfNameIsMissing();
        Run.AwaitScene(Window);
        // This name belongs to somebody else, who is looked for on the leaderboard at the end.
        Send("Juno");
        AssertRefused("Somebody else");
        Send("<b>Cook</b>");
        AssertRefused("Use letters");

        Send("Skipper");
        Run.AwaitScene("Map");

        Assert.Equal("Skipper", Player.Player!.DisplayName);
        Assert.False(NameEntryModal.IsNameMissing());
        LeaderboardModal.Open(LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip));
        Run.AwaitScene("LeaderboardModal");
        Run.Wait(1);
        Assert.Contains("Juno", Run.Texts());
    }

    [Fact]
    public void The_question_for_the_name_can_be_closed_and_does_not_come_again()
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        NameEntryModal.OpenIfNameIsMissing();
        Run.AwaitScene(Window);
        Run.Press(Key.Escape);
        Run.AwaitScene("SettingsMenu");
        Run.Settle();
        // The name is still missing, but having closed the window once is enough to keep it away.
        // The pause gives it time to appear wrongly.
        NameEntryModal.OpenIfNameIsMissing();
        Run.Wait(1);
        Assert.Equal("SettingsMenu", Run.TopScene);
    }

    [Fact]
    public void Keeping_the_suggested_name_leaves_the_first_own_one_free()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        NameEntryModal.OpenIfNameIsMissing();
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene("Map");
        Assert.False(NameEntryModal.IsNameMissing());
        // The balance is kept to show that the first name of the player's own costs nothing, even
        // after the suggestion was accepted.
        var pearls = Player.GetCurrencyBalance(2);
        SceneManager.Instance.ForcePushScene(ScenePaths.kIconSelectModal);
        Run.Tap("IconSelectModal/Change name");
        Run.AwaitScene(Window);
        Send("Skipper");
        Run.AwaitScene("IconSelectModal");
        Assert.Equal(("Skipper", pearls), (Player.Player!.DisplayName, Player.GetCurrencyBalance(2)));

        Run.Tap("IconSelectModal/Change name");
        // After the free change the same button leads to another window.
        Run.AwaitScene("NameChangeModal");
    }

    /// <summary>The field already has the keyboard, and typing replaces its text.</summary>
    private void Send(string name)
    {
        Run.Step();
        Run.Do($"type {name}");
        Run.Press(Key.Enter);
    }

    /// <summary>
    /// Expects a message that starts with the reason, waiting up to 10 seconds, and closes it. The
    /// entry window is on top again afterwards, so Send can follow directly.
    /// </summary>
    private void AssertRefused(string reason)
    {
        Run.Until(() => Run.Texts().Any(text => text.StartsWith(reason, StringComparison.Ordinal)), 10);
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene(Window);
    }
}
