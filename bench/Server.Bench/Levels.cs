/*
 * Plays the levels of the first chapter in order against a server in the same process, and prints
 * stars and coins before and after. Game and server keep their files in two subfolders of the
 * given folder, which is how a later run finds them. If the login fails, nothing is printed here.
 */
using System.Net;
using Marrowick.Desktop;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Protocol;

namespace Marrowick.Server.Bench;

/// <summary>
/// Starts the game, plays each level once and ends. A second run on the same folder must find the earnings.
/// </summary>
internal static class Levels
{
    private const int Parties = 14;

    public static void Play(string folder)
    {
        Log.Book.Lowest = LogLevel.Warning;
        Log.Book.Written += SessionLog.WriteToConsole;
        // Shared by server and game, so that one call of Advance moves the clocks of both.
        var time = new DrivenTime();
        using var server = LocalServer.Start(new ServerOptions
        {
            Folder = Path.Combine(folder, "server"),
            Time = new EngineTime(time),
            Log = new ServerLog(),
            HasTutorials = false,
        });
        // Leads the game to the local server under the usual host name. The server has to be
        // started first, since its end point is needed here.
        var servers = new Dictionary<string, IPEndPoint> { [ServerAddress.Host] = server.EndPoint };
        using var game = new GameRun(new RunOptions
        {
            Folders = Folders.Temporary() with { Persistent = Path.Combine(folder, "game") },
            Time = time,
            Servers = servers,
        });
        if (!game.LogIn())
            return;

        Print("found");
        foreach (var level in StaticConfigController.Instance.GetChapterByIds(1, 1)!.levels.Values)
        {
            // Ten minutes regenerate the energy of a shift.
            time.Advance(600);
            // The first step that fails ends the loop, and the state reached so far is still
            // printed.
            if (!game.ShowLevel(level.id) || !game.StartLevel(level.id) || !game.FinishLevel(Parties))
                break;
        }
        Print("now");
    }

    private static void Print(string when)
    {
        var player = PlayerDataController.Instance;
        // Two goals met show as "**.", so that the columns stay aligned.
        var stars = Enumerable.Range(1, 10)
            .Select(id => new string('*', player.GetNumWinConditionsMet(1, 1, id)).PadRight(3, '.'));
        Console.WriteLine($"{when,-5}  {string.Join("  ", stars)}  {player.GetCurrencyBalance(1)} coins");
    }
}
