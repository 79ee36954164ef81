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
        var player = LocalSaveManager.Instance.PlayerId;
        LocalSaveManager.Instance.MarkStorePackageAsViewed(1);
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("DeleteAccount");
        Run.Tap("Field");
        Run.Do("type deletE");

        Run.StopServer();
        Run.Tap("Confirm/Delete");
        Run.Tap("OK");
        Run.AwaitScene("DeleteAccountModal");
        Assert.Equal(player, LocalSaveManager.Instance.PlayerId);
        Assert.NotEmpty(FilesThatKnow(player));

        var log = new ConcurrentQueue<string>();
        Log.Book.Written += (_, text) => log.Enqueue(text);
        Log.Book.Erased += log.Clear;
        Run.StartServer();
        Run.Tap("Confirm/Delete");
        Run.Await("OK");
        // Nobody sends this any more.
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, 1, true);
        Run.Wait(20);
        Assert.Empty(FilesThatKnow(player));

        Run.Tap("OK");
        Run.Tap("Play");
        Run.AwaitScene("Map");
        Assert.NotEqual(player, Player.Player!.Id);
        Assert.Empty(Player.Player.ViewedItems);
        Assert.False(Player.IsFiniteLevelUnlocked(1, 1, 2));
        Run.Restart();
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
        Run.Do("type Harbourcook");
        Run.Tap("Choose");
        Run.AwaitScene("SettingsMenu");
        Run.Tap("OtherDevice");
        Run.Tap("UseCode");
        Run.Tap("Which/Old");
        var view = Run.Host.Scenes.FindAll<LinkDeviceView>().Single();
        Run.Until(() => view.SyncIdText.Text.Length == 8);
        var (town, code, options) =
            (Player.Player!.Id, view.SyncIdText.Text, new RunOptions { Servers = Run.Servers, Time = Options.Time });

        // A game belongs to its thread.
        Exception? fault = null;
        var other = new Thread(() => fault = Record.Exception(() => TakeTown(options, town, code)));
        other.Start();
        other.Join();
        Assert.Null(fault);
    }

    [Fact]
    public void A_town_comes_along_with_a_pass()
    {
        Options = Options with { Player = "1-1-3", Trial = "outside" };
        Run.StartInTown();
        var town = Player.Player!.Id;
        ShowPass(Run);
        Run.Await("Disconnect1");
        var options = new RunOptions { Servers = Run.Servers, Time = Options.Time };

        Exception? fault = null;
        var other = new Thread(() => fault = Record.Exception(() => SignIn(options, town)));
        other.Start();
        other.Join();
        Assert.Null(fault);
    }

    private static void SignIn(RunOptions options, string town)
    {
        using var run = new GameRun(options);
        run.StartInTown();
        var own = Player.Player!.Id;
        ShowPass(run);
        run.AwaitScene("SavefileConflict");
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

    private static void ShowPass(GameRun run)
    {
        run.Tap("icon-gear");
        run.Tap("communityTab");
        run.Tap("SettingsMenu/SignIn");
        run.Tap("Connect1");
        run.Tap("HarbourPass/Odette");
    }

    private static void TakeTown(RunOptions options, string town, string code)
    {
        using var run = new GameRun(options);
        run.StartInTown();
        var own = Player.Player!.Id;
        run.Restart();
        run.Start();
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

        void EnterCode()
        {
            run.Tap("UseCode");
            run.Tap("Which/New");
            run.Tap("Enter/Field");
            run.Do($"type {code}");
            run.Tap("Enter/Link");
            run.AwaitScene("SavefileConflict");
        }
    }

    private string[] FilesThatKnow(string player) =>
    [
        .. Directory.GetFiles(Run.Host.Folders.Persistent, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .Where(file => file.Contains(player)
                || File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0),
    ];
}
