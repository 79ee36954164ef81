using System.Net;
using Marrowick.Desktop;
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>What a <see cref="GameRun"/> runs on. The defaults are a new player on a machine with no screen.</summary>
public sealed record RunOptions : StartOptions
{
    /// <summary>Most runs look at something else than tutorials.</summary>
    public RunOptions() => HasTutorials = false;

    public (int Width, int Height) Size { get; init; } = (1600, 1000);

    /// <summary>One in memory, for pictures.</summary>
    public bool HasWindow { get; init; }

    /// <summary>One that the caller has opened instead. Every frame is drawn in it.</summary>
    public IWindow? Window { get; init; }

    /// <summary>
    /// Without a window nobody sees the frames, so only one of so many is drawn: faults in drawing still show.
    /// </summary>
    public int FramesPerPicture { get; init; } = 10;

    /// <summary>Keeps what is heard. Without one nothing is mixed.</summary>
    public SoundRecorder? Recorder { get; init; }

    /// <summary>That of the machine.</summary>
    public string Language { get; init; } = "en";

    /// <summary>Of the machine. With little the game closes what it can, and draws some things smaller.</summary>
    public int MemoryMegabytes { get; init; } = new DeviceFacts().MemoryMegabytes;

    /// <summary>That by which the player comes.</summary>
    public string? Link { get; init; }

    /// <summary>Windows come up by themselves in town, as for any player. Most runs look at something else.</summary>
    public bool HasNews { get; init; }

    /// <summary>Quests start and end by themselves in town, with their scenes.</summary>
    public bool HasStory { get; init; }

    /// <summary>Runs with the same seed have the same guests.</summary>
    public int Seed { get; init; } = 5;

    /// <summary>Begins on a day on which all is open that comes with a season.</summary>
    public DrivenTime Time { get; init; } = new(new DateTimeOffset(2026, 6, 8, 9, 0, 0, TimeSpan.Zero));

    /// <summary>On the machine's own time instead, at the pace that players have. Nobody can move it on.</summary>
    public bool IsLive { get; init; }

    /// <summary>Without any, the files lie in a temporary place that goes with the run.</summary>
    public Folders? Folders { get; init; }

    /// <summary>Without any, the run brings its own server.</summary>
    public IReadOnlyDictionary<string, IPEndPoint>? Servers { get; init; }
}
