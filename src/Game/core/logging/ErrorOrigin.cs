using System.Diagnostics;

namespace Marrowick.Game;

/// <summary>Source of an error: the innermost stack frame outside the reporting code.</summary>
internal sealed class ErrorOrigin
{
    /// <summary>Null when the stack frame has no name.</summary>
    public string? ClassName { get; private init; }

    public string? MethodName { get; private init; }

    public required string StackText { get; init; }

    /// <param name="omitted">Helper classes to skip. Not needed for the stack of an exception.</param>
    public static ErrorOrigin Find(Exception? fault, IReadOnlyCollection<Type> omitted)
    {
        var trace = fault is null ? new StackTrace(fNeedFileInfo: true) : new StackTrace(fault, fNeedFileInfo: true);
        var frames = trace.GetFrames();
        var first = fault is null
            ? Math.Max(0, Array.FindIndex(frames, frame => !IsReporting(frame.GetMethod()?.DeclaringType, omitted)))
            : 0;
        var origin = frames.ElementAtOrDefault(first)?.GetMethod();
        return new ErrorOrigin
        {
            ClassName = origin is null ? null : OuterClass(origin.DeclaringType)?.Name,
            MethodName = origin?.Name,
            StackText = new StackTrace(frames.Skip(first)).ToString(),
        };
    }

    /// <summary>Formats source, exception type and message as one line.</summary>
    public string Describe(Exception? fault, string message)
    {
        var text = ClassName is null ? "" : $"{ClassName}.{MethodName}";
        if (fault is not null)
        {
            text += $" Exception: {fault.GetType().FullName}";
            if (fault.Message.Length > 0 && !message.Contains(fault.Message, StringComparison.Ordinal))
                text += $": {fault.Message}";
        }
        return message.Length > 0 ? $"{text}: {message}" : text;
    }

    private static bool IsReporting(Type? type, IReadOnlyCollection<Type> omitted) =>
        OuterClass(type) is { } outer
        && (outer == typeof(ErrorOrigin) || outer == typeof(DebugUtils) || omitted.Contains(outer));

    /// <summary>Returns the declared class for compiler-generated nested ones (lambdas, iterators).</summary>
    private static Type? OuterClass(Type? type)
    {
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<'))
            type = outer;
        return type;
    }
}
