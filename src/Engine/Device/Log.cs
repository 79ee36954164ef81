namespace Marrowick.Engine;

/// <summary>
/// What the program has to say to its developers. Lines go to every writer that listens in this flow of work,
/// so that engines running side by side keep their lines apart.
/// </summary>
public static class Log
{
    private static readonly AsyncLocal<LogBook?> s_Book = new();
    private static readonly LogBook s_Common = new();

    /// <summary>Where lines of this flow of work, and of all workers that it starts, are written.</summary>
    public static LogBook Book => s_Book.Value ?? s_Common;

    /// <summary>Opens a book of its own for this flow of work.</summary>
    public static LogBook OpenBook() => s_Book.Value = new LogBook();

    public static void Debug(string text) => Book.Write(LogLevel.Debug, text);

    public static void Info(string text) => Book.Write(LogLevel.Info, text);

    public static void Warning(string text) => Book.Write(LogLevel.Warning, text);

    public static void Error(string text, Exception? fault = null) =>
        Book.Write(LogLevel.Error, fault is null ? text : $"{text}: {fault}");

    /// <summary>Logs an error the first time only that its text comes up.</summary>
    public static void ErrorOnce(string text)
    {
        if (Book.IsNew(text))
            Error(text);
    }
}
