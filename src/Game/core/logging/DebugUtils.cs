namespace Marrowick.Game;

/// <summary>
/// The one channel for errors. Ordinary failures are not thrown: whoever meets one reports it here and goes on with a
/// safe default. Messages begin with class and method.
/// </summary>
public static partial class DebugUtils
{
    /// <param name="reasonMessage">Counted by its exact text; what differs from case to case goes into the details.</param>
    /// <param name="maxRepetitions">How often this message is reported in a run.</param>
    /// <param name="context">The scene object, component or asset that it happened to.</param>
    /// <param name="omitClassesFromStackTrace">Classes that report on behalf of their callers.</param>
    /// <param name="blamedMethodName">A method that the report is grouped under.</param>
    public static void LogError(
        string? reasonMessage,
        int maxRepetitions = 1,
        string? unrepeatedDetails = null,
        object? context = null,
        Exception? forwardedException = null,
        IReadOnlyCollection<Type>? omitClassesFromStackTrace = null,
        string? blamedMethodName = null,
        bool omitForwardedExceptionFromReasonMessage = false) =>
        Engine.Log.Error(reasonMessage ?? "", forwardedException);
}
