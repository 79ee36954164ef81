namespace Marrowick.Game;

/// <summary>The calls to one endpoint, of which one is on its way at a time.</summary>
public abstract class BaseHttpClient
{
    public abstract HttpRequest? RequestInFlight { get; }

    public abstract DownloadProgress GetRequestInFlightProgress();

    /// <summary>Sends the request after those that wait already.</summary>
    public abstract void Execute(HttpRequest request);
}
