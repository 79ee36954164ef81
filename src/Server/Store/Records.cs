/*
 * Keeps players, plays and sessions in three SQLite tables. Players and plays are stored as blobs
 * that Seal closes and Read opens again, while a session lies in plain columns. The constructor
 * makes missing tables, and AreIntact compares a database with the same definitions. The Database
 * is owned here and goes with Dispose.
 */
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>The server's memory: players, their shifts and their sessions.</summary>
internal sealed class Records : IDisposable
{
    /// <summary>So many shifts of a player are remembered, should their report come late or twice.</summary>
    private const int PlaysKept = 20;

    /// <summary>
    /// SQLite keeps this text and AreIntact compares it letter by letter, so even a changed space
    /// makes existing saves count as damaged. The order matters too, as the tables are created in
    /// it.
    /// </summary>
    private static readonly (string Name, string Columns)[] s_Tables =
    [
        ("players", "id TEXT PRIMARY KEY, record BLOB"),
        ("plays", "number INTEGER PRIMARY KEY, id TEXT UNIQUE, player TEXT, record BLOB"),
        ("sessions", "id TEXT PRIMARY KEY, player TEXT UNIQUE, sequence INTEGER, call TEXT, answer BLOB"),
    ];

    private readonly Database m_Database;

    public Records(Database database)
    {
        m_Database = database;
        foreach (var (name, columns) in s_Tables)
            database.Run($"CREATE TABLE IF NOT EXISTS {name} ({columns}) STRICT");
    }

    /// <summary>Whether the tables that it has, and all records in them, are as they were written.</summary>
    public static bool AreIntact(Database database)
    {
        var tables = database.FindAll("SELECT sql FROM sqlite_schema WHERE type = 'table'").ConvertAll(line => line[0]);
        // SQLite stores the statement without IF NOT EXISTS. If two tables are present, they have
        // to be players and plays; a database with none passes.
        var expected = s_Tables.Select(table => $"CREATE TABLE {table.Name} ({table.Columns}) STRICT");
        // A first start may have been killed before it had made them all.
        return expected.Take(tables.Count).ToHashSet<object>().SetEquals(tables)
            && (tables.Count < s_Tables.Length || CanRead<PlayerRecord>("players") && CanRead<Play>("plays"));

        bool CanRead<T>(string table) where T : class
        {
            try
            {
                // Reading a record checks its seal, and the first bad one ends the search. A
                // record that is no blob comes back as null and fails too.
                return database.FindAll($"SELECT record FROM {table}").TrueForAll(line => Read<T>(line) is not null);
            }
            catch (Exception fault) when (fault is InvalidDataException or JsonException)
            {
                return false;
            }
        }
    }

    public void Dispose() => m_Database.Dispose();

    /// <inheritdoc cref="Database.Change"/>
    public T Change<T>(Func<T> change) => m_Database.Change(change);

    public PlayerRecord? FindPlayer(string id) =>
        Read<PlayerRecord>(m_Database.Find("SELECT record FROM players WHERE id = @0", id));

    public void Save(PlayerRecord player) =>
        m_Database.Run("INSERT OR REPLACE INTO players VALUES (@0, @1)", player.Id, Seal.Close(player));

    public Play? FindPlay(string playerId, string id) =>
        Read<Play>(m_Database.Find("SELECT record FROM plays WHERE player = @0 AND id = @1", playerId, id));

    /// <summary>
    /// SQLite numbers each new play above those present, so the highest number is the newest.
    /// </summary>
    public Play? FindLastPlay(string playerId) => Read<Play>(m_Database.Find(
        "SELECT record FROM plays WHERE player = @0 ORDER BY number DESC LIMIT 1", playerId));

    public void Add(string playerId, Play play)
    {
        m_Database.Run("INSERT INTO plays VALUES (NULL, @0, @1, @2)", play.Id, playerId, Seal.Close(play));
        // Offset 20 finds the player's 21st newest play: if his are numbered 1 to 21, that is 1,
        // and it is deleted. With 20 or fewer the inner query yields NULL, and no row matches.
        m_Database.Run(
            """
            DELETE FROM plays WHERE player = @0 AND number <=
                (SELECT number FROM plays WHERE player = @0 ORDER BY number DESC LIMIT 1 OFFSET @1)
            """,
            playerId, PlaysKept);
    }

    /// <summary>
    /// Changes nothing if Add has already dropped the play.
    /// </summary>
    public void Save(Play play) =>
        m_Database.Run("UPDATE plays SET record = @1 WHERE id = @0", play.Id, Seal.Close(play));

    public Session? FindSession(string id) =>
        m_Database.Find("SELECT player, sequence, call, answer FROM sessions WHERE id = @0", id)
            is [string player, long sequence, string call, byte[] answer]
                ? new Session(id, player, (int)sequence, call, answer)
                : null;

    /// <summary>A player has one session. The one before is over.</summary>
    public void Save(Session session) => m_Database.Run(
        "INSERT OR REPLACE INTO sessions VALUES (@0, @1, @2, @3, @4)",
        session.Id, session.PlayerId, session.Sequence, session.Call, session.Answer);

    /// <summary>
    /// Null means that there is no row or no blob; a damaged record throws from Seal.Open instead.
    /// </summary>
    private static T? Read<T>(object[]? line) where T : class => line is [byte[] text] ? Seal.Open<T>(text) : null;
}
