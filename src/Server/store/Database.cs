using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>SQLite database. Committed changes are flushed to the disk.</summary>
internal sealed class Database : IDisposable
{
    private readonly SqliteConnection m_Connection;
    private readonly Dictionary<string, SqliteCommand> m_Commands = [];
    private SqliteTransaction? m_Transaction;

    public Database(string file)
    {
        // Connection pooling would keep the file open after disposal.
        m_Connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        m_Connection.Open();
        // Only one process uses the file. Shared access would need free disk space even for reading.
        Run("PRAGMA locking_mode = EXCLUSIVE");
    }

    /// <summary>Raised after each commit.</summary>
    public event Action? Changed;

    /// <summary>Raised before closing, while the database can still be read.</summary>
    public event Action? Closing;

    public void Dispose()
    {
        Closing?.Invoke();
        foreach (var command in m_Commands.Values)
            command.Dispose();
        m_Connection.Dispose();
    }

    /// <summary>Runs the changes in a transaction.</summary>
    public void Change(Action change)
    {
        using var transaction = m_Connection.BeginTransaction();
        m_Transaction = transaction;
        try
        {
            change();
            transaction.Commit();
        }
        finally
        {
            m_Transaction = null;
        }
        Changed?.Invoke();
    }

    public Database CopyToMemory()
    {
        var copy = new Database(":memory:");
        try
        {
            m_Connection.BackupDatabase(copy.m_Connection);
            return copy;
        }
        catch
        {
            copy.Dispose();
            throw;
        }
    }

    /// <param name="values">Values for @0, @1 …</param>
    public void Run(string statement, params ReadOnlySpan<object> values) =>
        Prepare(statement, values).ExecuteNonQuery();

    /// <summary>Returns the first row, or null.</summary>
    public object[]? Find(string query, params ReadOnlySpan<object> values) => FindAll(query, values).FirstOrDefault();

    public List<object[]> FindAll(string query, params ReadOnlySpan<object> values)
    {
        using var reader = Prepare(query, values).ExecuteReader();
        var lines = new List<object[]>();
        while (reader.Read())
        {
            lines.Add(new object[reader.FieldCount]);
            reader.GetValues(lines[^1]);
        }
        return lines;
    }

    private SqliteCommand Prepare(string text, ReadOnlySpan<object> values)
    {
        if (!m_Commands.TryGetValue(text, out var command))
        {
            command = m_Connection.CreateCommand();
            command.CommandText = text;
            for (var i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"@{i}" });
            m_Commands.Add(text, command);
        }
        command.Transaction = m_Transaction;
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
