using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>A file of tables. What is committed has reached the disk.</summary>
internal sealed class Database : IDisposable
{
    private readonly SqliteConnection m_Connection;
    private readonly Dictionary<string, SqliteCommand> m_Commands = [];
    private SqliteTransaction? m_Transaction;

    public Database(string file)
    {
        // A pool would keep the file open after the end.
        m_Connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        m_Connection.Open();
        // Nobody else uses it. A shared one needs room on the disk before anything can even be read.
        Run("PRAGMA locking_mode = EXCLUSIVE");
    }

    /// <summary>A change is committed.</summary>
    public event Action? Changed;

    /// <summary>It can still be read.</summary>
    public event Action? Closing;

    public void Dispose()
    {
        Closing?.Invoke();
        foreach (var command in m_Commands.Values)
            command.Dispose();
        m_Connection.Dispose();
    }

    /// <summary>All of it happens, or nothing.</summary>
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

    /// <param name="values">For @0, @1 …</param>
    public void Run(string statement, params ReadOnlySpan<object> values) =>
        Prepare(statement, values).ExecuteNonQuery();

    /// <summary>The first line that is found, or none.</summary>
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
