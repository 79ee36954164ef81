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
        using var caller = new Caller(() => m_Server.EndPoint);
        await caller.LogIn();
        var journal = new FileInfo(Path.Combine(m_Folder, "players.db-wal"));
        Func<Task, Task>[] moments =
            [_ => Task.CompletedTask, answer => WaitForChange(journal, answer), answer => answer];
        var coins = 100;
        foreach (var moment in moments)
        {
            var start = await caller.Start(1);
            // Everybody came and went, as quick as that.
            var all = start["parties"]!.AsArray().Count;
            var report = caller.WriteReport(start, PlayedShift.Of(start, all, seconds: 0));
            journal.Refresh();

            var answer = caller.Send(report);
            await moment(answer);
            m_Server.Dispose();
            // Whether it has come or not, the game may have ended before it heard it.
            await Task.WhenAny(answer);
            m_Server = new ServerProcess(m_Folder);

            coins += (int)(await caller.Ask(report))["score"]!;
        }

        var player = await caller.LogIn();
        Assert.Equal(coins, (int)player["inventory"]![0]!["quantity"]!);
        Assert.Equal(moments.Length, (int)player["venues"]![0]!["chapters"]![0]!["levels"]![0]!["attempts"]!);
    }

    [Fact]
    public async Task What_was_confirmed_does_not_depend_on_the_log_that_a_killed_server_leaves()
    {
        using var caller = new Caller(() => m_Server.EndPoint);
        await caller.LogIn();
        var start = await caller.Start(1);
        var shift = PlayedShift.Of(start, start["parties"]!.AsArray().Count, seconds: 0);
        var coins = 100 + (int)(await caller.Ask(caller.WriteReport(start, shift)))["score"]!;
        m_Server.Dispose();

        using (var journal = File.OpenWrite(Path.Combine(m_Folder, "players.db-wal")))
            journal.SetLength(journal.Length / 2);
        m_Server = new ServerProcess(m_Folder);

        Assert.Equal(coins, (int)(await caller.LogIn())["inventory"]![0]!["quantity"]!);
    }

    /// <summary>Something is being saved.</summary>
    private static Task WaitForChange(FileInfo file, Task answer) => Task.Run(() =>
    {
        var before = file.LastWriteTimeUtc;
        while (file.LastWriteTimeUtc == before && !answer.IsCompleted)
            file.Refresh();
    });
}
