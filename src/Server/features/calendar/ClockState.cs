using System.Text.Json;

namespace Marrowick.Server;

/// <summary>Saved state of the server's clock, shared by all players.</summary>
[Saved(Name)]
internal sealed class ClockState
{
    private const string Name = "clock";

    /// <summary>Unix milliseconds.</summary>
    public long Latest { get; set; }

    /// <summary>Offset from the system clock in milliseconds.</summary>
    public long Offset { get; set; }

    /// <summary>Read directly from the store, since a turn needs the clock.</summary>
    public static ClockState Read(PlayerStore store) => store.FindState(playerId: "", Name) is { } text
        ? JsonSerializer.Deserialize<ClockState>(text, JsonFormat.Saved)!
        : new ClockState();
}
