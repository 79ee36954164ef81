namespace Marrowick.Server;

/// <summary>The server's memory: players, their shifts and their sessions.</summary>
internal sealed class Records : IDisposable
{
    /// <summary>So many shifts of a player are remembered, should their report come late or twice.</summary>
    private const int PlaysKept = 20;

    private readonly Database m_Database;

    public Records(Database database)
    {
        m_Database = database;
        Create("players", "id TEXT PRIMARY KEY, record BLOB");
        Create("plays", "number INTEGER PRIMARY KEY, id TEXT UNIQUE, player TEXT, record BLOB");
        Create("sessions", "id TEXT PRIMARY KEY, player TEXT UNIQUE, sequence INTEGER, call TEXT, answer BLOB");
    }

    public void Dispose() => m_Database.Dispose();

    /// <inheritdoc cref="Database.Change"/>
    public T Change<T>(Func<T> change) => m_Database.Change(change);

    public PlayerRecord? FindPlayer(string id) =>
        Read<PlayerRecord>(m_Database.Find("SELECT record FROM players WHERE id = @0", id));

    public void Save(PlayerRecord player) =>
        m_Database.Run("INSERT OR REPLACE INTO players VALUES (@0, @1)", player.Id, JsonForm.Write(player));

    public Play? FindPlay(string playerId, string id) =>
        Read<Play>(m_Database.Find("SELECT record FROM plays WHERE player = @0 AND id = @1", playerId, id));

    public Play? FindLastPlay(string playerId) => Read<Play>(m_Database.Find(
        "SELECT record FROM plays WHERE player = @0 ORDER BY number DESC LIMIT 1", playerId));

    public void Add(string playerId, Play play)
    {
        m_Database.Run("INSERT INTO plays VALUES (NULL, @0, @1, @2)", play.Id, playerId, JsonForm.Write(play));
        m_Database.Run(
            """
            DELETE FROM plays WHERE player = @0 AND number <=
                (SELECT number FROM plays WHERE player = @0 ORDER BY number DESC LIMIT 1 OFFSET @1)
            """,
            playerId, PlaysKept);
    }

    public void Save(Play play) =>
        m_Database.Run("UPDATE plays SET record = @1 WHERE id = @0", play.Id, JsonForm.Write(play));

    public Session? FindSession(string id) =>
        m_Database.Find("SELECT player, sequence, call, answer FROM sessions WHERE id = @0", id)
            is [string player, long sequence, string call, byte[] answer]
                ? new Session(id, player, (int)sequence, call, answer)
                : null;

    /// <summary>A player has one session. The one before is over.</summary>
    public void Save(Session session) => m_Database.Run(
        "INSERT OR REPLACE INTO sessions VALUES (@0, @1, @2, @3, @4)",
        session.Id, session.PlayerId, session.Sequence, session.Call, session.Answer);

    private static T? Read<T>(object[]? line) where T : class => line is [byte[] text] ? JsonForm.Read<T>(text) : null;

    private void Create(string table, string columns) =>
        m_Database.Run($"CREATE TABLE IF NOT EXISTS {table} ({columns}) STRICT");
}
