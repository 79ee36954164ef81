/*
 * Checks that a deleted player vanishes from the save, from its daily copies and from a save that
 * was set aside, by searching the raw bytes of the files for the player's id. The server changes
 * copies in the background, so each test of a deletion restarts it before the final search. An
 * action handed to Restart runs while the server is stopped, which lets the tests plant files or
 * work on the save directly.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

public sealed class DeletionTests : ServerTest
{
    private const double Day = 24 * 60 * 60;
    private const string Delete = "game/player/delete";

    private string SaveFile => Path.Combine(Folder, "players.db");

    [Fact]
    public async Task Of_a_deleted_player_nothing_stays_and_others_keep_all_they_have()
    {
        var (other, client) = (await LogIn(), await LogIn());
        await client.Start(1);
        Clock.Advance(Day);
        // This file contains the player too.
        Restart(() => File.Copy(SaveFile, $"{SaveFile}.unreadable-20260601-090000000"));
        // The whole login answer is kept as text, so that the last assertion notices any change to
        // the other player.
        var saved = (await other.LogIn()).ToJsonString();
        var id = client.PlayerId;
        // Both messages are written before the deletion, with the credentials of that time: the
        // first is sent twice and must get the same answer, the second must be turned away
        // afterwards.
        var request = client.Write(Delete);
        var question = client.WriteQuestion();
        var copies = Directory.GetFiles(Path.Combine(Folder, "copies"));
        // At least one copy has to contain the id beforehand, or the empty result at the end would
        // prove nothing.
        Assert.Contains(copies, FilesThatKnow(id).Contains);

        var answer = await client.Send(request);

        Assert.Equal(HttpStatusCode.OK, answer.Status);
        // The game may not have received the answer.
        Assert.Equal(answer, await client.Send(request));
        Assert.Equal(HttpStatusCode.Unauthorized, (await client.Send(question)).Status);
        // Even the new credentials from the answer open nothing, as the player they belong to is
        // gone.
        client.Security = JsonNode.Parse(answer.Text)!["security"]!.AsObject();
        Assert.Equal(HttpStatusCode.Unauthorized, (await client.Send(client.WriteQuestion())).Status);
        // Copies are changed in the background.
        Restart();
        Assert.Empty(FilesThatKnow(id));
        // Each earlier copy must still exist and still contain the other player, so deleting whole
        // copies would fail here.
        Assert.Empty(copies.Except(FilesThatKnow(other.PlayerId)));
        Assert.Equal(saved, (await other.LogIn()).ToJsonString());
    }

    [Fact]
    public async Task A_deletion_that_was_cut_short_is_finished_at_the_next_start()
    {
        var client = await LogIn();
        Clock.Advance(Day);
        Restart();
        Assert.NotEmpty(FilesThatKnow(client.PlayerId));

        Restart(() =>
        {
            var save = new Database(SaveFile);
            // SQLite then overwrites deleted content with zeros. Without this the id could linger
            // in free pages, where the byte search would find it.
            save.Run("PRAGMA secure_delete = ON");
            using var store = new PlayerStore(save);
            // Forgets the player in the save alone and leaves the copies as they are, the state
            // after a deletion that stopped halfway.
            store.Save([], session: null, forgotten: client.PlayerId);
        });
        // The start before this one takes up the unfinished deletion; stopping once more lets its
        // background work end before the search.
        Restart();

        Assert.Empty(FilesThatKnow(client.PlayerId));
    }

    [Fact]
    public async Task One_deletion_right_after_another_reaches_the_copies_too()
    {
        var (first, second) = (await LogIn(), await LogIn());
        Clock.Advance(Day);
        var aside = $"{SaveFile}.unreadable-20260601-090000000";
        // This text contains neither player's id, so the file has to survive both deletions.
        Restart(() => File.WriteAllText(aside, "another player's"));
        await first.LogIn();
        await second.LogIn();

        var (firstId, secondId) = (first.PlayerId, second.PlayerId);
        await first.Ask(Delete);
        var copies = Directory.GetFiles(Path.Combine(Folder, "copies"), "*.db");
        Assert.True(SpinWait.SpinUntil(
            () => !Array.Exists(copies, copy => Knows(copy, firstId)), TimeSpan.FromSeconds(15)));
        // The last copy has been replaced, but the server has yet to notice.
        await Task.Delay(100);
        await second.Ask(Delete);

        Restart();
        Assert.Empty(FilesThatKnow(secondId));
        Assert.True(File.Exists(aside));
    }

    [Fact]
    public async Task Many_deletions_take_one_pass_over_the_copies()
    {
        await LogIn();
        Clock.Advance(Day);
        Restart();
        // The server is still writing the day's copy until it has stopped.
        Restart(() =>
        {
            var folder = Path.Combine(Folder, "copies");
            var copies = new SaveCopies(folder, Clock, Log);
            using var hasBegun = new ManualResetEventSlim();
            using var gate = new ManualResetEventSlim();
            var changes = 0;
            // The first pass blocks at the gate, which keeps it running while the hundred further
            // requests arrive.
            copies.ChangeAll(
                _ =>
                {
                    hasBegun.Set();
                    gate.Wait();
                },
                static () => { });
            hasBegun.Wait();

            for (var i = 0; i < 100; i++)
                copies.ChangeAll(_ => changes++, static () => { });
            gate.Set();
            // Finish waits for the background work, so the gate must be open by now and the count
            // is read afterwards. With two copies it has to be 2, not 200.
            copies.Finish();

            Assert.Equal(Directory.GetFiles(folder, "*.db").Length, changes);
        });
    }

    private string[] FilesThatKnow(string player) =>
    [
        .. Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .Where(file => Knows(file, player)),
    ];

    /// <summary>
    /// Compares bytes instead of querying the database, so remnants outside live rows are found
    /// too.
    /// </summary>
    private static bool Knows(string file, string player) =>
        File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0;
}
