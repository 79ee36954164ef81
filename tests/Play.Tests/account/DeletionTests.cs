/*
 * Deletes accounts through the settings and checks what is left in the files, in the log and in
 * the next player's game. The first test tries it with the server stopped, which must change
 * nothing, and then with the server running, after which FilesThatKnow must no longer find the old
 * id. The second test plays on as the next player and waits for HasCatalogue.
 */
using System.Collections.Concurrent;
using System.Text;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class DeletionTests : PlayTest
{
    private const double Day = 24 * 60 * 60;

    [Fact]
    public void A_deletion_without_an_answer_loses_nothing_and_one_with_an_answer_leaves_nothing()
    {
        Run.StartInTown();
        // The save is copied once a day.
        Run.Restart(Day);
        Run.StartInTown();
        Run.ReachLevel(2);
        var player = LocalSaveManager.Instance.PlayerId;
        LocalSaveManager.Instance.MarkStorePackageAsViewed(1);
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("DeleteAccount");
        Run.Tap("Field");
        // The capital at the end is accepted, so the check of the word must not depend on case.
        Run.Do("type deletE");

        Run.StopServer();
        Run.Tap("Confirm/Delete");
        Run.Tap("OK");
        Run.AwaitScene("DeleteAccountModal");
        Assert.Equal(player, LocalSaveManager.Instance.PlayerId);
        // Shows that the search does find the id while it is there; without this, the empty
        // results below would prove little.
        Assert.NotEmpty(FilesThatKnow(player));

        var log = new ConcurrentQueue<string>();
        Log.Book.Written += (_, text) => log.Enqueue(text);
        // Erasing the log empties the copy as well, so the last check covers only what was written
        // since.
        Log.Book.Erased += log.Clear;
        Run.StartServer();
        Run.Tap("Confirm/Delete");
        Run.Await("OK");
        // No longer sent, because the player was deleted.
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, 1, true);
        Run.Wait(20);

        Run.Tap("OK");
        Run.Tap("Play");
        Run.AwaitScene("Map");
        Assert.NotEqual(player, Player.Player!.Id);
        Assert.Empty(Player.Player.ViewedItems);
        Assert.False(Player.IsFiniteLevelUnlocked(1, 1, 2));
        // The copies of the save forget the player in the background, and the save itself with the next change.
        for (var item = 1; item < 100 && FilesThatKnow(player).Length > 0; item++)
        {
            // Each mark changes the save and so has it written again. With items 1 to 99 and 2
            // seconds for each, the files get up to 198 seconds, and the loop ends as soon as none
            // has the id.
            ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, item, true);
            Run.Wait(2);
        }
        Assert.Empty(FilesThatKnow(player));
        // Searched again after a restart, because a start that read an old copy could bring the id
        // back.
        Run.Restart();
        Assert.Empty(FilesThatKnow(player));
        Assert.DoesNotContain(log, line => line.Contains(player));
    }

    [Fact]
    public void The_next_player_has_a_catalogue_of_the_shop()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Until(HasCatalogue);

        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("DeleteAccount");
        Run.Tap("Field");
        Run.Do("type delete");
        Run.Tap("Confirm/Delete");
        Run.Tap("OK");
        Run.Tap("Play");
        Run.AwaitScene("Map");
        Run.Until(HasCatalogue);
    }

    /// <summary>
    /// False as long as there is no response or its tiles are empty, so it can be polled before the
    /// catalogue has come.
    /// </summary>
    private static bool HasCatalogue() =>
        GlobalStoreManager.Instance.CurrentGlobalStoreResponse is { Tiles.Length: > 0 };

    /// <summary>
    /// Looks for the id in the path and, as UTF-8 bytes, in the content of the files below the
    /// persistent folder. The filters run in order, so a file named "lock" is dropped before it
    /// would be opened.
    /// </summary>
    private string[] FilesThatKnow(string player) =>
    [
        .. Directory.GetFiles(Run.Host.Folders.Persistent, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .Where(file => file.Contains(player)
                || File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0),
    ];
}
