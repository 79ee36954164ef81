namespace Marrowick.Engine;

/// <summary>
/// The program's log. Entries go to the current async context's <see cref="LogBook"/>, so that engines running in
/// parallel have separate logs.
/// </summary>
public static class Log
{
    private static readonly AsyncLocal<LogBook?> s_Book = new();
    private static readonly LogBook s_Common = new();

    /// <summary>Log of the current async context and all work started from it.</summary>
    public static LogBook Book => s_Book.Value ?? s_Common;

    /// <summary>Starts a separate log for the current async context.</summary>
    public static LogBook OpenBook() => s_Book.Value = new LogBook();

    public static void Debug(string text) => Book.Write(LogLevel.Debug, text);

    public static void Info(string text) => Book.Write(LogLevel.Info, text);

    public static void Warning(string text) => Book.Write(LogLevel.Warning, text);

    public static void Error(string text, Exception? fault = null) =>
        Book.Write(LogLevel.Error, fault is null ? text : $"{text}: {fault}");

    /// <summary>Logs an error only the first time that this text occurs.</summary>
    public static void ErrorOnce(string text)
    {
        if (Book.IsNew(text))
            Error(text);
    }
}
