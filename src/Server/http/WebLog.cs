namespace Marrowick.Server;

/// <summary>Forwards warnings of the web server, and requests that it rejects itself.</summary>
internal sealed class WebLog(ILogger log) : ILoggerProvider
{
    public const string Refusals = "Microsoft.AspNetCore.Server.Kestrel.BadRequests";

    public ILogger CreateLogger(string category) => category == Refusals ? new RefusalLog(log) : log;

    public void Dispose() { }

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
