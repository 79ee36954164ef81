using System.Diagnostics;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Reports errors. Code does not throw for ordinary failures: it reports them here and continues with a safe default.
/// Messages begin with class and method.
/// </summary>
public static partial class DebugUtils
{
    private const string NoteOnLastReport =
        "\n(Note: maximum log count reached for this message, it will not be repeated again)\n";

    private const int LongestBlamedName = 127;

    /// <summary>Raised after every report.</summary>
    [PerGame]
    public static partial event Action? OnError;

    /// <summary>Number of reports, without suppressed repetitions.</summary>
    public static int NumErrors
    {
        get => Current.NumErrors;
        set => Current.NumErrors = value;
    }

    /// <summary>Null before the first level, and when developers have made no table.</summary>
    public static DebugLogColors? LogColors => Current.LogColors;

    private static Reports Current => GameState.Of<Reports>();

    /// <param name="reasonMessage">
    /// Repetitions are counted by its exact text, so variable parts belong into the details.
    /// </param>
    /// <param name="maxRepetitions">How often this message is reported in one run.</param>
    /// <param name="context">Scene object, component or asset concerned.</param>
    /// <param name="omitClassesFromStackTrace">Helper classes that report on behalf of their callers.</param>
    /// <param name="blamedMethodName">Method by which crash reports are grouped.</param>
    public static void LogError(
        string? reasonMessage,
        int maxRepetitions = 1,
        string? unrepeatedDetails = null,
        EngineObject? context = null,
        Exception? forwardedException = null,
        IReadOnlyCollection<Type>? omitClassesFromStackTrace = null,
        string? blamedMethodName = null,
        bool omitForwardedExceptionFromReasonMessage = false)
    {
        var message = reasonMessage ?? "";
        if (forwardedException is not null && !omitForwardedExceptionFromReasonMessage)
            message = $"{forwardedException.Message}. {message}";
        if (!Runtime.IsRunning)
        {
            // Repetitions are only counted on the main thread.
            Log.Error($"{message} {unrepeatedDetails}".TrimEnd(), forwardedException);
            return;
        }

        var reports = Current;
        var count = reports.Counts.GetValueOrDefault(message) + 1;
        if (message.Length > 0 && count > maxRepetitions)
            return;
        reports.NumErrors++;
        reports.Counts[message] = count;

        var origin = ErrorOrigin.Find(forwardedException, omitClassesFromStackTrace ?? []);
        var reason = origin.Describe(forwardedException, message);
        var stack = BlamedFrame(blamedMethodName) + origin.StackText;
        var details = Details(
            forwardedException, context, unrepeatedDetails, count >= maxRepetitions ? NoteOnLastReport : "");
        CrashManager.LogCrashBreadcrumb($"{reason}\n{stack}\n\n{details}");
        CrashManager.LogException(
            origin.ClassName ?? forwardedException?.GetType().FullName ?? message, reason, stack);
        InvokeUtils.ProtectedInvoke(OnErrorListeners);
    }

    /// <summary>Called when a level begins.</summary>
    public static void Setup() =>
        Current.LogColors = Runtime.Bundles.BuiltIn.Load<DebugLogColors>(nameof(DebugLogColors));

    /// <summary>Adds a line to the log that crash reports include.</summary>
    public static void LogCrashBreadcrumb(string message) => CrashManager.LogCrashBreadcrumb(message);

    /// <summary>Adds a breadcrumb with the call stack, to track down a known defect.</summary>
    public static void LogCrashBreadcrumbWithStack(string prefix, string issueKey)
    {
        var text = new StringBuilder($"{prefix}Diagnosing: {issueKey}. Stack Methods:");
        foreach (var frame in new StackTrace().GetFrames())
        {
            if (frame.GetMethod() is { DeclaringType: { } type } method && type != typeof(DebugUtils))
                text.Append($"\n at {type.Name}.{method.Name}");
        }
        LogCrashBreadcrumb(text.ToString());
    }

    /// <summary>Adds colour markup if the developer settings allow it.</summary>
    public static string ColorText(Colour color, string text, bool overrideColorToggle = false) =>
        overrideColorToggle || LocalDevSettingsController.Instance.GetAllowLogColors()
            ? $"<color={color.WithAlpha(1)}>{text}</color>"
            : text;

    private static string BlamedFrame(string? method)
    {
        if (string.IsNullOrEmpty(method))
            return "";
        var name = StringUtils.ToNamespace(method, LongestBlamedName)!;
        CrashManager.SetCustomKey("blamedMethodName", name);
        return $"   at BlamedSpace.{name}()\n";
    }

    /// <summary>Formats the details, and also sets them as keys of the crash report.</summary>
    private static string Details(Exception? fault, EngineObject? context, string? unrepeated, string note)
    {
        var text = new StringBuilder();
        if (fault is not null)
            text.Append('\n');
        foreach (var (key, value) in DataOf(fault))
            text.Append($"- {key}: {value}\n");

        Add("transform", ContextText(context));
        if (!string.IsNullOrEmpty(unrepeated))
        {
            text.Append($"unrepeatedDetails={unrepeated}\n\n");
            CrashManager.SetCustomKey("unrepeatedDetails", unrepeated);
        }
        var clock = Runtime.Clock;
        Add("timestamp", $" ({clock.LocalDate:yyyy-MM-dd HH:mm:ss.fff}, f{clock.FrameNumber})");
        Add("lastWarningSuffix", note);
        foreach (var (key, value) in DataOf(fault))
            CrashManager.SetCustomKey(key, value);
        return text.ToString();

        void Add(string key, string value)
        {
            if (value.Length == 0)
                return;
            text.Append(value);
            CrashManager.SetCustomKey(key, value);
        }
    }

    private static IEnumerable<(string Key, string Value)> DataOf(Exception? fault)
    {
        if (fault is null)
            yield break;
        foreach (System.Collections.DictionaryEntry entry in fault.Data)
            yield return (DataUtils.ToString(entry.Key), DataUtils.ToString(entry.Value));
    }

    private static string ContextText(EngineObject? context)
    {
        if (context == null)
            return "";
        return context switch
        {
            SceneObject o => SceneNodeView.Describe(o, " (transform=", ")"),
            Component c => SceneNodeView.Describe(c.SceneObject, " (transform=", ")"),
            _ => $" (context={context})",
        };
    }

    private sealed class Reports
    {
        public readonly Dictionary<string, int> Counts = [];
        public int NumErrors;
        public DebugLogColors? LogColors;
    }
}
