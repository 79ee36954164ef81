using System.Diagnostics;
using System.Text.Json;
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>Runs game and server in a separate process, and kills it with SIGKILL during a frame.</summary>
internal sealed class KilledProgram(int seed) : Knock(seed)
{
    public const string Command = "play-until-killed";

    private const string Now = "now ";
    private const int Killed = 128 + 9;

    /// <summary>Milliseconds: about as long as a call and saving take.</summary>
    private const double LongestDelay = 8;

    /// <summary>Whether to damage the write-ahead log, which only a killed server leaves beside its database.</summary>
    public bool DamagesJournal { get; init; }

    /// <summary>
    /// Runs in the other process. It prints its deals as they happen, and the date when the moment has come.
    /// </summary>
    public static bool Play(string root, int seed, DateTimeOffset date)
    {
        using var twin = new KilledProgram(seed);
        twin.Options = new RunOptions { Folders = Folders.In(root), Time = new DrivenTime(date) };
        twin.Ledger.Noted += static deal => Console.WriteLine(JsonSerializer.Serialize(deal));
        Directory.Delete(twin.Root);
        twin.PlayInto(() =>
        {
            Console.WriteLine($"{Now}{twin.Options.Time.UtcDate:O}");
            // This frame is the one that could pay twice, and is too short to be hit by chance.
            if (twin.Moment.IsAnswerUnheard)
                Console.ReadLine();
        });
        twin.Player.PlayFor(600);
        return false;
    }

    protected override void Strike()
    {
        using var game = StartChild(Command, Root, $"{Seed}", $"{Options.Time.UtcDate:O}");
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith(Now, StringComparison.Ordinal))
                Kill(game, DateTimeOffset.Parse(line[Now.Length..]));
            else
                Ledger.Note(JsonSerializer.Deserialize<Deal>(line)!);
        }
        game.WaitForExit();
        if (game.ExitCode != Killed)
            throw new StuckException($"The game has ended by itself, with {game.ExitCode}.");
        var journal = new FileInfo(Path.Combine(Folders.Persistent, "server", "players.db-wal"));
        if (DamagesJournal)
            Tell(journal is { Exists: true, Length: > 0 } ? Damage.Do(journal.FullName, Chance) : "no journal yet");
        Launch();
    }

    private void Kill(Process game, DateTimeOffset date)
    {
        Thread.Sleep(TimeSpan.FromMilliseconds(Chance.NextDouble() * LongestDelay));
        game.Kill();
        Options.Time.Advance((date - Options.Time.UtcDate).TotalSeconds + 10);
    }
}
