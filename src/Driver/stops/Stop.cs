using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>Screen of the game with the taps that lead to it.</summary>
public sealed class Stop
{
    private const string NewPlayer = "new";

    /// <summary>Seconds until opening animations have ended.</summary>
    private const double Settling = 1;

    private static readonly Lazy<Dictionary<string, Stop>> s_All = new(FindAll);

    private readonly StopAttribute m_Mark;
    private readonly Action<GameRun> m_Lead;

    private Stop(StopAttribute mark, Action<GameRun> lead) => (m_Mark, m_Lead) = (mark, lead);

    public static IReadOnlyCollection<Stop> All => s_All.Value.Values;

    public string Name => m_Mark.Name;

    public string Scene => Name.Split('.')[0];

    public Stop? From => m_Mark.From is { } name ? s_All.Value[name] : null;

    public string Player => m_Mark.Player ?? From?.Player ?? NewPlayer;

    public string? Trial => m_Mark.Trial ?? From?.Trial;

    public bool IsDeveloper => m_Mark.IsDeveloper || From is { IsDeveloper: true };

    /// <summary>Scene or object that the back key leads to.</summary>
    public string? Back => m_Mark.Back ?? From?.Scene;

    /// <summary>Names of all stops on the way, starting with the first screen.</summary>
    public string Path => From is null ? Name : $"{From.Path}/{Name}";

    /// <summary>Whether the back key returns to <see cref="From"/> without any change to the player.</summary>
    public bool LeavesNoTrace => !m_Mark.ChangesPlayer && m_Mark.Back is null;

    /// <inheritdoc cref="StopAttribute.IsMoment"/>
    public bool IsMoment => m_Mark.IsMoment;

    private string File => m_Lead.Method.DeclaringType!.Name;

    /// <summary>Finds a stop by name, or the first one of a scene.</summary>
    public static Stop? Find(string name) =>
        s_All.Value.GetValueOrDefault(name) ?? All.FirstOrDefault(stop => stop.Scene == name);

    /// <summary>Finds stops by a part of their names, or of the files that have them.</summary>
    public static Stop[] Search(string word) =>
        [.. All.Where(stop => $"{stop.Name} {stop.File}".Contains(word, StringComparison.OrdinalIgnoreCase))];

    /// <summary>Returns whether the way to this stop leads through the other one.</summary>
    public bool IsBeyond(Stop other) => From is not null && (From == other || From.IsBeyond(other));

    /// <summary>Opens the stop and waits until it is at rest.</summary>
    /// <param name="here">Current stop of the player. Null to begin at the visible scene, or to start the game.</param>
    /// <exception cref="StuckException">The way does not lead through the visible scene.</exception>
    public void Open(GameRun run, Stop? here = null)
    {
        if (here is null && run.TopScene is { } scene)
        {
            here = FindBefore(scene) ?? throw new StuckException(
                $"The game shows {scene}, which is not on the way to {this}: {From?.Path ?? "a new game"}.");
        }
        if (From != here)
            From!.Open(run, here);
        m_Lead(run);
        if (IsMoment)
            return;
        run.AwaitScene(Scene);
        run.Wait(Settling);
    }

    /// <summary>Leaves with the back key.</summary>
    public void Leave(GameRun run)
    {
        run.Press(Key.Escape);
        run.AwaitSceneOrObject(Back!);
        // A screen that was uncovered accepts input only after a moment. It must not close as well.
        run.Wait(0.5);
        run.AwaitSceneOrObject(Back!);
    }

    public override string ToString() => Name;

    private Stop? FindBefore(string scene) => From is null || From.Name == scene ? From : From.FindBefore(scene);

    private static Dictionary<string, Stop> FindAll()
    {
        const BindingFlags Any = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var found = new Dictionary<string, Stop>();
        foreach (var method in typeof(Stop).Assembly.GetTypes().SelectMany(static type => type.GetMethods(Any)))
        {
            if (method.GetCustomAttribute<StopAttribute>() is not { } mark)
                continue;
            var stop = new Stop(mark, method.CreateDelegate<Action<GameRun>>());
            if (!found.TryAdd(mark.Name, stop))
            {
                throw new InvalidOperationException(
                    $"The stop {mark.Name} is both in {found[mark.Name].File} and in {stop.File}.");
            }
        }
        return found;
    }
}
