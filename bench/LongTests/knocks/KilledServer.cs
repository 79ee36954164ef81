using System.Diagnostics;
using System.Net;
using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Protocol;
using Marrowick.Server;

namespace Marrowick.LongTests;

/// <summary>
/// Runs the server in a separate process, kills it with SIGKILL while the game continues, and restarts it later.
/// </summary>
internal sealed class KilledServer(int seed) : Knock(seed)
{
    public const string Command = "serve-until-killed";

    /// <summary>Milliseconds: about as long as a call and saving take.</summary>
    private const double LongestDelay = 8;

    private const int MostCalls = 60;

    private readonly Dictionary<string, IPEndPoint> m_Names = [];
    private SharedClock? m_Clock;
    private Process? m_Server;

    /// <summary>Whether the server is killed during a call that is not about a shift.</summary>
    public bool IsOnErrand
    {
        get;
        init
        {
            field = value;
            Options = Options with { Player = value ? "all" : null };
        }
    }

    protected override bool MayLogErrors => true;

    /// <summary>Runs in the other process. It prints its address, and ends together with its parent process.</summary>
    public static bool Serve(string root, int seed)
    {
        var chance = new Random(seed);
        using var clock = new SharedClock(root);
        using var server = LocalServer.Start(new ServerOptions
        {
            Folder = Path.Combine(Folders.In(root).Persistent, "server"),
            Time = clock,
            HasTutorials = false,
            NewId = () => $"{chance.NextInt64():x16}{chance.NextInt64():x16}",
        });
        Console.WriteLine(server.EndPoint);
        Console.ReadLine();
        return false;
    }

    public override void Dispose()
    {
        Close();
        KillServer();
        m_Clock?.Dispose();
        base.Dispose();
    }

    protected override void Launched() => Run.Stepping += () => m_Clock?.Set(Options.Time.UtcDate);

    protected override void Strike()
    {
        m_Clock = new SharedClock(Root);
        Options = Options with { Servers = m_Names };
        StartServer();
        var delay = TimeSpan.FromMilliseconds(Chance.NextDouble() * LongestDelay);
        var killer = new Thread(() =>
        {
            Thread.Sleep(delay);
            KillServer();
        });
        if (IsOnErrand)
            StrollInto(killer.Start);
        else
            PlayInto(killer.Start);
        killer.Join();
        Player.PlayFor(Chance.Next(2) == 0 ? Chance.Next(3) : Chance.Next(120));
        StartServer();
        if (!IsOnErrand)
            return;
        Player.PlayUntil(() => Player.IsInTown);
        // Purchases and gifts outside of shifts are not accounted for; the next start compares them with the server.
        Ledger.Open(Holdings.OfPlayer);
    }

    private void StrollInto(Action mishap)
    {
        Launch();
        Player.PlayUntil(() => Player.IsInTown);
        var (callsLeft, last) = (Chance.Next(1, MostCalls), HttpUtils.GetMarrowickApiHttpClient().RequestInFlight);
        Run.Stepped += () =>
        {
            var call = HttpUtils.GetMarrowickApiHttpClient().RequestInFlight;
            if (callsLeft == 0 || call is null || call == last)
                return;
            last = call;
            if (--callsLeft > 0)
                return;
            Tell($"on an errand, during {call.Path}");
            mishap();
        };
        new Stroll(Run, Player, Chance).GoUntil(() => callsLeft == 0);
    }

    private void StartServer()
    {
        m_Clock!.Set(Options.Time.UtcDate);
        m_Server = StartChild(Command, Root, $"{Chance.Next()}");
        m_Names[ServerAddress.Host] = IPEndPoint.Parse(m_Server.StandardOutput.ReadLine()!);
    }

    private void KillServer()
    {
        m_Server?.Kill();
        m_Server?.WaitForExit();
        m_Server?.Dispose();
        m_Server = null;
    }
}
