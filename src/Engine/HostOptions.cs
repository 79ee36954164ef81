using System.Net;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>Environment of the engine. The defaults need no window, sound card or real clock.</summary>
public sealed class HostOptions
{
    public ITimeSource Time { get; init; } = new DrivenTime();

    public IWindow? Window { get; init; }

    /// <summary>
    /// Opened at the start and closed at the end. Not used with driven time, which plays sounds silently.
    /// </summary>
    public ISoundDevice? SoundDevice { get; init; }

    /// <summary>Records the sound that driven time would play.</summary>
    public SoundRecorder? SoundRecorder { get; init; }

    /// <summary>By default the engine uses a temporary folder and deletes it at the end.</summary>
    public Folders? Folders { get; init; }

    /// <summary>
    /// Shows the notifications of the <see cref="ReminderPlan"/>. Driven time also writes them to the log.
    /// </summary>
    public INotifier? Notifier { get; init; }

    public DeviceFacts Facts { get; init; } = new();

    /// <summary>Addresses of web servers that the game knows by name.</summary>
    public IReadOnlyDictionary<string, IPEndPoint> Servers { get; init; } = new Dictionary<string, IPEndPoint>();

    /// <summary>Holds the link with which the program was started, if any.</summary>
    public LaunchLink LaunchLink { get; init; } = new();

    /// <summary>True when the program was started for development. It does not change while running.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Run once, in this order, before the first scene.</summary>
    public IReadOnlyList<Action> StartHooks { get; init; } = [];

    /// <summary>Assemblies whose classes authored data can name, besides the engine's own.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];
}
