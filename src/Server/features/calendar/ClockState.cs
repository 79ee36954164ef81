using System.Text.Json;

namespace Marrowick.Server;

/// <summary>What the server's clock has shown. It belongs to all players.</summary>
[Saved(Name)]
internal sealed class ClockState
{
    private const string Name = "clock";

    /// <summary>Unix milliseconds.</summary>
    public long Latest { get; set; }

    /// <summary>How far it was ahead of the machine's, in milliseconds.</summary>
    public long Offset { get; set; }

    /// <summary>Before the first turn, which needs the time.</summary>
    public static ClockState Read(PlayerStore store) => store.FindState(playerId: "", Name) is { } text
        ? JsonSerializer.Deserialize<ClockState>(text, JsonFormat.Saved)!
        : new ClockState();
}
