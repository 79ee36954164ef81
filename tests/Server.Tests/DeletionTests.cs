using System.Net;
using System.Text;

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
        // It holds the player too.
        Restart(() => File.Copy(SaveFile, $"{SaveFile}.unreadable-20260601-090000000"));
        var saved = (await other.LogIn()).ToJsonString();
        var id = client.PlayerId;
        var request = client.Write(Delete);
        var question = client.WriteQuestion();

        var answer = await client.Send(request);

        Assert.Equal(HttpStatusCode.OK, answer.Status);
        Assert.Empty(FilesThatKnow(id));
        Assert.True(File.Exists(SaveFile));
        Assert.Single(Directory.GetFiles(Path.Combine(Folder, "copies")));
        // The game may not have heard it.
        Assert.Equal(answer, await client.Send(request));
        Assert.Equal(HttpStatusCode.Unauthorized, (await client.Send(question)).Status);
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
            using var store = new PlayerStore(new Database(SaveFile));
            store.Save([], session: null, forgotten: client.PlayerId);
        });
        await LogIn();

        Assert.Empty(FilesThatKnow(client.PlayerId));
    }

    private string[] FilesThatKnow(string player) =>
    [
        .. Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .Where(file => File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0),
    ];
}
