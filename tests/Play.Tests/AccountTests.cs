/*
 * Plays through the screens how an account is deleted and how a town gets to another device: by a
 * code, by a pass or by a letter. The inherited Run is the first game. PlayElsewhere plays a
 * second one on the same server and returns when it has ended, so the first game stands still
 * meanwhile. The helpers that take a GameRun serve either game, and inside the callback
 * Player.Player is the second game's player.
 */
using System.Collections.Concurrent;
using System.Text;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class AccountTests : PlayTest
{
    private const double Day = 24 * 60 * 60;

    [Fact]
    public void A_deletion_without_an_answer_loses_nothing_and_one_with_an_answer_leaves_nothing()
    {
        Run.StartInTown();
        // A copy of the save is made each day.
        Run.Restart(Day);
        Run.StartInTown();
        Run.ReachLevel(2);
        // Kept from before the deletion, as the files and the log are searched for it afterwards.
        var player = LocalSaveManager.Instance.PlayerId;
        LocalSaveManager.Instance.MarkStorePackageAsViewed(1);
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("DeleteAccount");
        Run.Tap("Field");
        // The odd capital shows that the case of the confirming word does not matter.
        Run.Do("type deletE");

        // Stopped before the confirmation, so that the request gets no answer. The dialog must
        // then still be open and the player unchanged.
        Run.StopServer();
        Run.Tap("Confirm/Delete");
        Run.Tap("OK");
        Run.AwaitScene("DeleteAccountModal");
        Assert.Equal(player, LocalSaveManager.Instance.PlayerId);
        // Also proves that the search finds something, without which the empty results below would
        // mean nothing.
        Assert.NotEmpty(FilesThatKnow(player));

        var log = new ConcurrentQueue<string>();
        Log.Book.Written += (_, text) => log.Enqueue(text);
        // Lines from before an erasure are forgotten here too, so the check at the end covers only
        // what the log still holds. Both handlers must be in place before the second attempt.
        Log.Book.Erased += log.Clear;
        Run.StartServer();
        Run.Tap("Confirm/Delete");
        Run.Await("OK");
        // Nobody sends this any more.
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, 1, true);
        // Leaves time for anything still waiting to be saved or sent, which could bring the old id
        // back into a file.
        Run.Wait(20);
        Assert.Empty(FilesThatKnow(player));

        Run.Tap("OK");
        Run.Tap("Play");
        Run.AwaitScene("Map");
        Assert.NotEqual(player, Player.Player!.Id);
        // The item marked after the deletion must not pass to the new player.
        Assert.Empty(Player.Player.ViewedItems);
        Assert.False(Player.IsFiniteLevelUnlocked(1, 1, 2));
        Run.Restart();
        // Repeated after a restart, since closing and starting the game may write files as well.
        Assert.Empty(FilesThatKnow(player));
        Assert.DoesNotContain(log, line => line.Contains(player));
    }

    /// <summary>Two games, each with its files, on one server.</summary>
    [Fact]
    public void A_town_goes_to_another_device_by_a_code()
    {
        Options = Options with { Player = "1-1-3" };
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("Username");
        Run.Tap("Field");
        // TakeTown looks for this name on the other device.
        Run.Do("type Harbourcook");
        Run.Tap("Choose");
        Run.AwaitScene("SettingsMenu");
        var (town, code) = (Player.Player!.Id, ShowCode(Run));
        PlayElsewhere(run => TakeTown(run, town, code));

        // Somebody else plays here now.
        Run.Press(Key.Escape);
        Run.AwaitScene("SettingsMenu");
        Run.Tap("OtherDevice");
        Run.Tap("UseCode");
        Run.Tap("Which/Old");
        Run.Tap("ConnectionErrorDialog/Restart");
        // Taking the error out of the list also checks that it was the only one.
        Assert.Contains("the session is over", Assert.Single(TakeErrors()));
        Run.Tap("Play");
        Run.AwaitScene("Map");
        // The first device still has the same town after its new start.
        Assert.Equal(town, Player.Player!.Id);
    }

    [Fact]
    public void A_town_comes_along_with_a_pass()
    {
        Options = Options with { Player = "1-1-3", Trial = "outside" };
        Run.StartInTown();
        var town = Player.Player!.Id;
        // Ties the pass to this town, so that the second game meets a conflict when it shows the
        // same pass.
        ShowPass(Run);
        Run.Await("Disconnect1");
        PlayElsewhere(run => SignIn(run, town));
    }

    [Fact]
    public void Who_gets_his_town_back_by_letter_is_signed_out()
    {
        Options = Options with { Player = "1-1-3", Trial = "outside" };
        Run.StartInTown();
        Run.Tap("icon-gear");
        var (town, code) = (Player.Player!.Id, ShowCode(Run));
        PlayElsewhere(run =>
        {
            run.StartInTown();
            // The first game has not used the pass here, so the new town gets it without a
            // conflict.
            ShowPass(run);
            run.Await("Disconnect1");
            run.Press(Key.Escape);
            run.AwaitScene("SettingsMenu");
            run.Tap("settingsTab");
            run.Tap("OtherDevice");
            run.Tap("UseEmail");
            run.Tap("Email/Field");
            run.Do("type cook@example.org");
            run.Tap("SendLetter");
            run.Tap("EmailCode/Field");
            // No letter is read: the code shown by the first game is typed in its place.
            run.Do($"type {code}");
            run.Tap("EmailCode/Link");
            run.Tap("Switch");
            run.Await("Go");
            // The town has changed and the pass, connected just before, is signed out.
            Assert.Equal((town, false), (Player.Player!.Id, FacebookManager.IsLoggedIn));
        });
    }

    private static void SignIn(GameRun run, string town)
    {
        run.StartInTown();
        var own = Player.Player!.Id;
        ShowPass(run);
        run.AwaitScene("SavefileConflict");
        // Keeping the own town leaves the pass unconnected, so the button to connect is there
        // again for the second try.
        run.Tap("Keep");
        run.AwaitScene("SignIn");
        run.Await("Connect1");
        Assert.Equal(own, Player.Player!.Id);

        run.Tap("Connect1");
        run.Tap("HarbourPass/Odette");
        run.Tap("Switch");
        run.Await("Play");
        run.Tap("Play");
        run.AwaitScene("Map");
        Assert.Equal(town, Player.Player!.Id);
    }

    /// <summary>
    /// Starts on the map and stops right after the choice of the pass. The caller awaits what
    /// follows, which is either a connection or a conflict.
    /// </summary>
    private static void ShowPass(GameRun run)
    {
        run.Tap("icon-gear");
        run.Tap("communityTab");
        run.Tap("SettingsMenu/SignIn");
        run.Tap("Connect1");
        run.Tap("HarbourPass/Odette");
    }

    /// <returns>By which another device gets the town. The settings are open.</returns>
    private static string ShowCode(GameRun run)
    {
        run.Tap("OtherDevice");
        run.Tap("UseCode");
        run.Tap("Which/Old");
        var view = run.Host.Scenes.FindAll<LinkDeviceView>().Single();
        // The text is not there at once, so it waits for all eight characters.
        run.Until(() => view.SyncIdText.Text.Length == 8);
        return view.SyncIdText.Text;
    }

    /// <summary>
    /// Enters one code four times: the game ends before the choice, the own town is kept, the town
    /// is switched, and the code is refused. The first two must not use it up, or the third would
    /// fail.
    /// </summary>
    private static void TakeTown(GameRun run, string town, string code)
    {
        run.StartInTown();
        var own = Player.Player!.Id;
        // The link is offered on the first screen, so the game starts again without going into the
        // town.
        run.Restart();
        run.Start();
        run.Tap("Link/LinkDevice");
        EnterCode();
        run.AwaitScene("SavefileConflict");

        // The game ends before the player has chosen.
        run.Restart();
        run.Start();
        Assert.Equal(own, Player.Player!.Id);
        run.Tap("Link/LinkDevice");
        EnterCode();
        run.Tap("Keep");
        run.AwaitScene("Main");
        Assert.Equal(own, Player.Player!.Id);

        run.Tap("Link/LinkDevice");
        EnterCode();
        run.Tap("Switch");
        run.Tap("Go");
        run.Await("Play");
        run.Tap("Play");
        run.AwaitScene("Map");
        Assert.Equal((town, "Harbourcook"), (Player.Player!.Id, Player.Player.UserName));

        // It is used up, and the game goes on.
        run.Tap("icon-gear");
        run.Tap("OtherDevice");
        EnterCode();
        run.Tap("GenericMessage/OK");
        run.AwaitScene("LinkDevice");
        run.Press(Key.Escape);
        run.AwaitScene("SettingsMenu");
        // A used code is not shown again: the town gets a new one.
        Assert.NotEqual(code, ShowCode(run));

        // Ends without awaiting a scene, since each use leads to a different one.
        void EnterCode()
        {
            run.Tap("UseCode");
            run.Tap("Which/New");
            run.Tap("Enter/Field");
            run.Do($"type {code}");
            run.Tap("Enter/Link");
        }
    }

    /// <summary>With files of its own, on the same server.</summary>
    private void PlayElsewhere(Action<GameRun> play)
    {
        // Only servers and time are shared. Player and trial are left out, so the second game
        // begins with a new player.
        var options = new RunOptions { Servers = Run.Servers, Time = Options.Time };
        // A game belongs to its thread.
        Exception? fault = null;
        var other = new Thread(() => fault = Record.Exception(() =>
        {
            using var run = new GameRun(options);
            play(run);
        }));
        other.Start();
        // After the join the fault can be read here. Recording it turns a failure on the other
        // thread into one of this test, where an unhandled exception would end the process.
        other.Join();
        Assert.Null(fault);
    }

    /// <summary>
    /// Searches paths and raw bytes, so the id is found in binary files too if it stands there as
    /// UTF-8. IndexOf gives −1 for no match, and 0 is a match at the very beginning.
    /// </summary>
    private string[] FilesThatKnow(string player) =>
    [
        .. Directory.GetFiles(Run.Host.Folders.Persistent, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .Where(file => file.Contains(player)
                || File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0),
    ];
}
