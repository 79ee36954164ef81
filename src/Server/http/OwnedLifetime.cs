namespace Marrowick.Server;

/// <summary>Host lifetime that the owner ends. The default one would handle Ctrl+C instead of the game.</summary>
internal sealed class OwnedLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
}
