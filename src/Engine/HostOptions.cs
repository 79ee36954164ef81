using System.Net;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>What the engine runs on. The defaults need no window, no sound card and no clock.</summary>
public sealed class HostOptions
{
    public ITimeSource Time { get; init; } = new DrivenTime();

    public IWindow? Window { get; init; }

    /// <summary>
    /// Opened at the start and closed at the end. Not used on driven time, by which sounds run unheard.
    /// </summary>
    public ISoundDevice? SoundDevice { get; init; }

    /// <summary>Hears what nobody hears on driven time.</summary>
    public SoundRecorder? SoundRecorder { get; init; }

    /// <summary>Without any, the engine keeps its files in a temporary place that goes with it.</summary>
    public Folders? Folders { get; init; }

    /// <summary>Shows what is in the <see cref="ReminderPlan"/>. On driven time they stand in the log even without one.</summary>
    public INotifier? Notifier { get; init; }

    public DeviceFacts Facts { get; init; } = new();

    /// <summary>Web servers that are known to the game by a name alone, and where each of them listens.</summary>
    public IReadOnlyDictionary<string, IPEndPoint> Servers { get; init; } = new Dictionary<string, IPEndPoint>();

    /// <summary>Holds the link with which the program was started, if there is one.</summary>
    public LaunchLink LaunchLink { get; init; } = new();

    /// <summary>Whoever has started the program works on the game. Nothing changes it afterwards.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Run once, in this order, before any scene.</summary>
    public IReadOnlyList<Action> StartHooks { get; init; } = [];

    /// <summary>Where authored data may name classes of; the engine's own are always known.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];
}
