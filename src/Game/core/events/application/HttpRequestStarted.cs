namespace Marrowick.Game;

/// <summary>A request has been queued.</summary>
public sealed class HttpRequestStarted : GameSignal<HttpRequestStarted>;
