using System.Net;
using Marrowick.Desktop;
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>Settings of a <see cref="GameRun"/>. The defaults are a new player on a machine without a screen.</summary>
public sealed record RunOptions : StartOptions
{
    /// <summary>Tutorials are off by default.</summary>
    public RunOptions() => HasTutorials = false;

    public (int Width, int Height) Size { get; init; } = (1600, 1000);

    /// <summary>Whether to draw into a window in memory, for pictures.</summary>
    public bool HasWindow { get; init; }

    /// <summary>Window opened by the caller, in which every frame is drawn.</summary>
    public IWindow? Window { get; init; }

    /// <summary>Without a window only every nth frame is drawn, which still shows errors in drawing.</summary>
    public int FramesPerPicture { get; init; } = 10;

    /// <summary>Records the sound. Without a recorder, sound is not mixed.</summary>
    public SoundRecorder? Recorder { get; init; }

    /// <summary>Language of the operating system.</summary>
    public string Language { get; init; } = "en";

    /// <summary>Memory of the machine. If it is low, the game unloads more and reduces some textures.</summary>
    public int MemoryMegabytes { get; init; } = new DeviceFacts().MemoryMegabytes;

    /// <summary>Deep link that starts the game.</summary>
    public string? Link { get; init; }

    /// <summary>Whether news windows open by themselves in town.</summary>
    public bool HasNews { get; init; }

    /// <summary>Whether quests start and end by themselves in town, with their cut-scenes.</summary>
    public bool HasStory { get; init; }

    /// <summary>Runs with the same seed have the same guests.</summary>
    public int Seed { get; init; } = 5;

    /// <summary>Starts on a day on which all seasonal content is available.</summary>
    public DrivenTime Time { get; init; } = new(new DateTimeOffset(2026, 6, 8, 9, 0, 0, TimeSpan.Zero));

    /// <summary>Whether to run in real time instead. The clocks can then not be advanced.</summary>
    public bool IsLive { get; init; }

    /// <summary>Null for a temporary folder that is deleted with the run.</summary>
    public Folders? Folders { get; init; }

    /// <summary>Null to start a new server.</summary>
    public IReadOnlyDictionary<string, IPEndPoint>? Servers { get; init; }
}
