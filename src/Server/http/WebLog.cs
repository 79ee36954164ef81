namespace Marrowick.Server;

/// <summary>Forwards warnings of the web server, and requests that it rejects itself.</summary>
internal sealed class WebLog(ILogger log) : ILoggerProvider
{
    public const string Refusals = "Microsoft.AspNetCore.Server.Kestrel.BadRequests";

    /// <summary>Event of a busy or woken computer on which the server's clock was late. That harms nothing.</summary>
    private const string LateClock = "HeartbeatSlow";

    public ILogger CreateLogger(string category) => category == Refusals ? new RefusalLog(log) : new WarningLog(log);

    public void Dispose() { }

    private sealed class WarningLog(ILogger log) : ILogger
    {
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => log.BeginScope(state);

        public bool IsEnabled(LogLevel level) => log.IsEnabled(level);

        public void Log<TState>(
            LogLevel level, EventId id, TState state, Exception? fault, Func<TState, Exception?, string> write)
        {
            if (id.Name != LateClock)
                log.Log(level, id, state, fault, write);
        }
    }

    private sealed class RefusalLog(ILogger log) : ILogger
    {
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

        public bool IsEnabled(LogLevel level) => true;

        public void Log<TState>(
            LogLevel level, EventId id, TState state, Exception? fault, Func<TState, Exception?, string> write)
        {
            // Malformed bodies were already logged by the request handler.
            if (fault is BadHttpRequestException refusal
                && !refusal.Message.Contains("request body", StringComparison.OrdinalIgnoreCase))
                log.LogWarning("Refused a connection: {Status}, this is no HTTP", refusal.StatusCode);
        }
    }
}
