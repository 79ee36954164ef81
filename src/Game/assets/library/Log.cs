/*
 * Funnels the public methods into Write, which drops a line below the minimum level of its
 * category and passes the rest to the engine's log. Levels and context are kept per enum type in
 * the game state, so two category enums with equal numeric values do not share settings.
 */
using Marrowick.Game;

namespace Pellidor;

/// <summary>Log of the asset library. Lines contain the category and the calling class.</summary>
public static class Log
{
    /// <summary>
    /// Ordered by severity, because Write compares the values. None as a minimum is above Error, so
    /// it silences a category.
    /// </summary>
    public enum LogLevel
    {
        Info,
        Warn,
        Error,
        None,
    }

    public static void LogInfo<T>(ILoggable<T> caller, string text) where T : struct, Enum =>
        Write(caller, LogLevel.Info, text);

    public static void LogWarning<T>(ILoggable<T> caller, string text) where T : struct, Enum =>
        Write(caller, LogLevel.Warn, text);

    /// <summary>
    /// Without arguments the compiler prefers this overload to the one with a format, so braces in
    /// the text are written as they are.
    /// </summary>
    public static void LogError<T>(ILoggable<T> caller, string text) where T : struct, Enum =>
        Write(caller, LogLevel.Error, text);

    /// <param name="format">Uses "{0}", "{1}" and so on for the arguments.</param>
    public static void LogError<T>(ILoggable<T> caller, string format, params object?[] arguments)
        where T : struct, Enum =>
        Write(caller, LogLevel.Error, string.Format(format, arguments));

    /// <summary>Returns the settings for an enum of categories.</summary>
    public static LogSettings SettingsOf<T>() where T : struct, Enum
    {
        var all = GameState.Of<SettingsByCategory>();
        // Created on first use and then shared, so a change to the returned object affects later
        // lines.
        if (!all.TryGetValue(typeof(T), out var settings))
            all[typeof(T)] = settings = new LogSettings();
        return settings;
    }

    private static void Write<T>(ILoggable<T> caller, LogLevel level, string text) where T : struct, Enum
    {
        var settings = SettingsOf<T>();
        var category = caller.LogCategory;
        // With a minimum of Warn, Info (0 < 1) is dropped while Warn and Error pass. A category
        // without its own entry uses the default level.
        if (level < settings.LogLevels.GetValueOrDefault(Convert.ToInt32(category), settings.DefaultLogLevel))
            return;
        var line = $"[{category}|{caller.GetType().FullName}|{settings.CurrentContext}] {text}";
        switch (level)
        {
            case LogLevel.Error:
                Marrowick.Engine.Log.Error(line);
                break;
            case LogLevel.Warn:
                Marrowick.Engine.Log.Warning(line);
                break;
            default:
                Marrowick.Engine.Log.Debug(line);
                break;
        }
    }

    private sealed class SettingsByCategory : Dictionary<Type, LogSettings>;

    public sealed class LogSettings
    {
        /// <summary>Minimum level to log, by category.</summary>
        public Dictionary<int, LogLevel> LogLevels { get; } = [];

        public LogLevel DefaultLogLevel { get; set; } = LogLevel.Info;

        /// <summary>Included in every line.</summary>
        public string CurrentContext { get; set; } = "";
    }
}
