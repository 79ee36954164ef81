using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Turns of one player without HTTP, with a save in memory.</summary>
internal sealed class TestTurns : IDisposable
{
    private static readonly string s_Content = Path.Combine(AppContext.BaseDirectory, "content", "server");

    private readonly Database m_Save = new(":memory:");
    private readonly ServerContext m_Server;

    /// <param name="change">Modifies the shipped configuration.</param>
    /// <param name="player">See <see cref="ServerOptions.Player"/>.</param>
    /// <param name="folder">Folder for e-mails.</param>
    /// <param name="hasOneGame">See <see cref="ServerOptions.HasOneGame"/>.</param>
    public TestTurns(
        Action<JsonObject>? change = null, string? player = null, string folder = "", bool hasOneGame = false)
    {
        var tables = JsonNode.Parse(File.ReadAllBytes(Path.Combine(s_Content, "rules.json")))!.AsObject();
        change?.Invoke(tables);
        Migrations.Run(m_Save);
        var options = new ServerOptions
        {
            Folder = folder,
            Player = player,
            HasOneGame = hasOneGame,
            Time = Clock,
            FeatureAssemblies = [typeof(LocalServer).Assembly, typeof(TestTurns).Assembly],
        };
        Rules = new Rules(JsonFormat.Write(tables));
        m_Server = new ServerContext(
            options,
            new Features(options.FeatureAssemblies),
            Rules,
            Trial: null,
            new Documents(s_Content),
            new Downloads(s_Content, trial: null),
            new PlayerStore(m_Save));
    }

    public ManualClock Clock { get; } = new();

    public Rules Rules { get; }

    /// <summary>Dispatcher for calls in the game's format.</summary>
    public Dispatcher Calls => new(m_Server);

    public void Dispose() => m_Save.Dispose();

    public void Save(SavedState state) => m_Server.Store.Save([state], session: null);

    public Turn Begin(string player = "somebody")
    {
        var turn = new Turn(m_Server, player, "session", "call");
        Runs.Settle(turn, m_Server.Features);
        return turn;
    }

    public void Save(Turn turn) => m_Server.Store.Save(turn.FindChanges(), session: null);

    /// <summary>Runs an action in a separate turn, and saves it.</summary>
    public T Do<T>(Func<Turn, T> act, string player = "somebody")
    {
        var turn = Begin(player);
        var result = act(turn);
        Save(turn);
        return result;
    }

    /// <summary>Makes the first login.</summary>
    public Turn BeginAsNewPlayer(string player = "somebody")
    {
        var turn = Begin(player);
        Players.Welcome(turn);
        return turn;
    }
}
