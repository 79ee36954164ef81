namespace Marrowick.Server.Tests;

/// <summary>Base class of tests with a server of their own, on a clock that the test controls.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly List<TestClient> m_Clients = [];

    protected ServerTest()
    {
        Options = new ServerOptions
        {
            Folder = Folder,
            Time = Clock,
            Log = Log,
            FeatureAssemblies = [typeof(LocalServer).Assembly, typeof(ServerTest).Assembly],
        };
        Server = Open();
    }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("marrowick-").FullName;

    private protected ManualClock Clock { get; } = new();

    private protected LogList Log { get; } = new();

    /// <summary>Options for the next start.</summary>
    private protected ServerOptions Options { get; set; }

    private protected LocalServer Server { get; private set; }

    public virtual void Dispose()
    {
        foreach (var client in m_Clients)
            client.Dispose();
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    protected LocalServer Open() => LocalServer.Start(Options);

    /// <param name="meanwhile">Called while the server is stopped, to change its files.</param>
    protected void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = Open();
    }

    private protected TestClient Connect(string playerId = "")
    {
        var client = new TestClient(() => Server.EndPoint, playerId);
        m_Clients.Add(client);
        return client;
    }

    private protected async Task<TestClient> LogIn(string playerId = "")
    {
        var client = Connect(playerId);
        await client.LogIn();
        return client;
    }
}
