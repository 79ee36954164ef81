namespace Marrowick.Server;

/// <summary>What all calls to a running server share.</summary>
internal sealed record ServerContext(
    ServerOptions Options,
    Features Features,
    Rules Rules,
    Trial? Trial,
    Documents Documents,
    Downloads Downloads,
    PlayerStore Store)
{
    /// <summary>What the players have to be told about their saved game, if anything.</summary>
    public SaveRestoration? Restoration { get; init; }

    public ServerClock Clock { get; } = new(Options.Time, ClockState.Read(Store));

    /// <summary>Tells this run of the server from all others.</summary>
    public string RunId { get; } = Guid.NewGuid().ToString("N");
}
