namespace Marrowick.Server;

/// <summary>Dependencies that all calls share.</summary>
internal sealed record ServerContext(
    ServerOptions Options,
    Features Features,
    Rules Rules,
    Trial? Trial,
    Documents Documents,
    Downloads Downloads,
    PlayerStore Store)
{
    /// <summary>
    /// Restoration of the save from a copy that players have to be told about; null if there was none.
    /// </summary>
    public SaveRestoration? Restoration { get; init; }

    public ServerClock Clock { get; } = new(Options.Time, ClockState.Read(Store));

    /// <summary>Unique id of this run of the server.</summary>
    public string RunId { get; } = Guid.NewGuid().ToString("N");
}
