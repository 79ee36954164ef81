using System.Diagnostics;
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>
/// Robustness test: a new or experienced player meets a failure, and must then be able to play one more shift by what
/// the screens offer. At the next start the server's data must match the player's <see cref="Ledger"/>.
/// </summary>
internal abstract class Knock : IKnock
{
    private const double Day = 24 * 3600;

    private readonly ErrorList m_Errors = new();
    private readonly List<string> m_Story = [];
    private readonly DirectoryInfo m_Root = Directory.CreateTempSubdirectory("marrowick-");
    private GameRun? m_Run;

    protected Knock(int seed)
    {
        Seed = seed;
        // Similar seeds would give similar first numbers.
        Chance = new Random(new Random(seed).Next() ^ GetType().Name.Sum(static letter => letter));
        Moment = new Moment(Chance);
        Options = new RunOptions { Folders = Folders.In(Root), HasNews = true };
        Tell($"{Moment}");
    }

    public string Story => string.Join("; ", m_Story);

    protected int Seed { get; }

    protected Random Chance { get; }

    protected Moment Moment { get; }

    protected Ledger Ledger { get; } = new();

    /// <summary>Balances at the first start of the last day, when its copy was made.</summary>
    protected Holdings Morning { get; private set; } = Holdings.OfNewPlayer;

    protected string Root => m_Root.FullName;

    protected RunOptions Options { get; set; }

    protected Folders Folders => Options.Folders!;

    protected GameRun Run => m_Run!;

    protected AutoPlayer Player { get; private set; } = null!;

    /// <summary>Step from which on deals must be paid in the end.</summary>
    protected Deal.Step Owed { get; set; } = Deal.Step.Reported;

    /// <summary>Whether errors may be logged during the failure; never at the start after it.</summary>
    protected virtual bool MayLogErrors => false;

    public string? Try()
    {
        try
        {
            Prepare();
            if (!Moment.IsOnFirstDay || Options.Player is not null)
                LiveSomeDays();
            Strike();
            Ledger.PlayShift(Player);
            Tell($"{Player.TroublesAnswered.Count} messages");
            if (m_Errors.Take() is { } errors && !MayLogErrors)
                return errors;
            var (granted, unpaid) = (Purse.OfPlayer, Ledger.Unpaid);
            Launch();
            Run.Await("Play");
            Run.Settle();
            return Ledger.AuditStart(granted, Owed, unpaid) ?? m_Errors.Take();
        }
        catch (Exception fault)
        {
            return $"{(fault is StuckException ? fault.Message : fault)}\n{m_Errors.Take()}";
        }
    }

    public virtual void Dispose()
    {
        Close();
        m_Root.Delete(recursive: true);
    }

    /// <summary>Starts this program again.</summary>
    protected static Process StartChild(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Knock).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;

    protected virtual void Prepare() { }

    /// <summary>
    /// Causes the failure. No game is running before the call; afterwards one is, and the failure is over.
    /// </summary>
    protected abstract void Strike();

    protected void Tell(string what) => m_Story.Add(what);

    /// <summary>Closes the running program and starts it again.</summary>
    /// <param name="atMoment">Called when the moment has come.</param>
    protected void Launch(Action? atMoment = null)
    {
        Close();
        m_Run = new GameRun(Options with { Seed = Chance.Next() });
        Ledger.Watch(m_Run);
        Player = new AutoPlayer(m_Run, Chance) { IsImpatient = Moment.IsAtRefill };
        Launched();
        if (atMoment is not null)
            Moment.Await(m_Run, atMoment);
        m_Run.Open();
    }

    /// <summary>Returns false if the program has ended with a system message.</summary>
    protected bool RunsThrough(Action play)
    {
        try
        {
            play();
            return true;
        }
        catch (MissingPlatformException lack)
        {
            Tell($"ends with \"{lack.Message.Replace(Root, "…")}\"");
            Close();
            return false;
        }
    }

    protected virtual void Launched() { }

    /// <summary>Starts the program and plays until the failure has happened.</summary>
    protected void PlayInto(Action mishap)
    {
        Launch(mishap);
        Player.PlayUntil(() => Moment.HasCome);
    }

    protected void Close()
    {
        m_Run?.Dispose();
        m_Run = null;
    }

    private void LiveSomeDays()
    {
        LiveDay(level: 2, spendsEnergy: false);
        LiveDay(Chance.Next(3, 8), Moment.IsAtRefill);
        Ledger.Open(Morning);
        Close();
    }

    private void LiveDay(int level, bool spendsEnergy)
    {
        Launch();
        Run.ReachLevel(level);
        Run.Skip(Day);
        // Winning a shift gives energy, also beyond the limit of regeneration.
        if (spendsEnergy)
            Run.SpendEnergy(Holdings.OfPlayer.Energy / Ledger.EnergyOfShift);
        Morning = Holdings.OfPlayer;
    }
}
