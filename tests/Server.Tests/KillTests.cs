/*
 * Runs a server over a temporary folder, stops it around a report of a finished shift, and starts
 * another one over the same folder. Both tests share m_Server, which is replaced at each restart,
 * so its Dispose must come before the next ServerProcess opens the folder. What the player owns
 * after the restart is then compared with the scores that the server returned.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

public sealed class KillTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("marrowick-").FullName;
    private ServerProcess m_Server;

    public KillTests() => m_Server = new ServerProcess(m_Folder);

    public void Dispose()
    {
        m_Server.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public async Task A_server_that_is_killed_at_any_moment_pays_each_shift_once()
    {
        // The client gets a function, not an address, because each restart puts another server
        // into m_Server.
        using var client = new TestClient(() => m_Server.EndPoint);
        await client.LogIn();
        var journal = new FileInfo(Path.Combine(m_Folder, "players.db-wal"));
        // Three moments to stop the server: right after sending, once the journal changes, and
        // after the answer.
        Func<Task, Task>[] moments =
            [_ => Task.CompletedTask, answer => WaitForChange(journal, answer), answer => answer];
        var coins = 100;
        foreach (var moment in moments)
        {
            var start = await StartShift(client);
            var report = client.WriteReport(start, PlayedShift.Of(start, 9));
            // FileInfo caches its times. Refreshing before the call is sent gives WaitForChange a
            // time from before any saving, even if its task starts late.
            journal.Refresh();

            var answer = client.Send(report);
            await moment(answer);
            // WhenAny waits for the call to end without throwing its failure, which is an expected
            // outcome here.
            m_Server.Dispose();
            // The answer may or may not have arrived before the game ended.
            await Task.WhenAny(answer);
            m_Server = new ServerProcess(m_Folder);

            // The same report is sent again. Whether or not the first one was saved, its score may
            // enter the balance only once.
            var score = (int)(await client.Ask(report))["score"]!;
            Assert.NotEqual(0, score);
            coins += score;
        }

        var player = await client.LogIn();
        Assert.Equal(coins, (int)player["inventory"]![0]!["quantity"]!);
        Assert.Equal(moments.Length, (int)player["venues"]![0]!["chapters"]![0]!["levels"]![0]!["attempts"]!);
    }

    [Fact]
    public async Task What_was_confirmed_does_not_depend_on_the_log_that_a_killed_server_leaves()
    {
        using var client = new TestClient(() => m_Server.EndPoint);
        await client.LogIn();
        var start = await StartShift(client);
        var coins = 100 + (int)(await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 9))))["score"]!;
        m_Server.Dispose();

        // Cuts the journal to half its length while no server runs; the confirmed coins must still
        // be there.
        using (var journal = File.OpenWrite(Path.Combine(m_Folder, "players.db-wal")))
            journal.SetLength(journal.Length / 2);
        m_Server = new ServerProcess(m_Folder);

        Assert.Equal(coins, (int)(await client.LogIn())["inventory"]![0]!["quantity"]!);
    }

    /// <summary>A server that was restarted after the shift cannot know its duration.</summary>
    private async Task<JsonObject> StartShift(TestClient client)
    {
        var start = await client.Start(1);
        m_Server.Dispose();
        m_Server = new ServerProcess(m_Folder);
        return start;
    }

    /// <summary>Waits until the file changes, which means that a call is being saved.</summary>
    private static Task WaitForChange(FileInfo file, Task answer) => Task.Run(() =>
    {
        var before = file.LastWriteTimeUtc;
        while (file.LastWriteTimeUtc == before && !answer.IsCompleted)
            file.Refresh();
    });
}
