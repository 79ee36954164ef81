namespace Marrowick.Server;

/// <summary>Ends when its owner says so. The usual one would take Ctrl+C away from the game.</summary>
internal sealed class OwnedLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
}
