namespace Marrowick.Server.Tests;

/// <summary>A server of its own for each test, on a clock that the test moves.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly List<Caller> m_Callers = [];

    protected ServerTest() => Server = Open();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("marrowick-").FullName;

    private protected HandClock Clock { get; } = new();

    private protected LogList Log { get; } = new();

    private protected LocalServer Server { get; private set; }

    public virtual void Dispose()
    {
        foreach (var caller in m_Callers)
            caller.Dispose();
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    protected LocalServer Open() => LocalServer.Start(new ServerOptions { Folder = Folder, Time = Clock, Log = Log });

    /// <param name="meanwhile">What happens to its files.</param>
    protected void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = Open();
    }

    private protected Caller Connect(string playerId = "")
    {
        var caller = new Caller(() => Server.EndPoint, playerId);
        m_Callers.Add(caller);
        return caller;
    }

    private protected async Task<Caller> LogIn(string playerId = "")
    {
        var caller = Connect(playerId);
        await caller.LogIn();
        return caller;
    }
}
