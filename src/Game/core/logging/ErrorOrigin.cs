using System.Diagnostics;

namespace Marrowick.Game;

/// <summary>Where an error arose: the innermost frame that is not part of the reporting itself.</summary>
internal sealed class ErrorOrigin
{
    /// <summary>Null when the frame cannot be named.</summary>
    public string? ClassName { get; private init; }

    public string? MethodName { get; private init; }

    public required string StackText { get; init; }

    /// <param name="omitted">Classes that report on behalf of their callers. An exception's own stack has none.</param>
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

    /// <summary>One line: the place, the kind of exception, the message.</summary>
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

    /// <summary>Lambdas and iterators live in classes that the compiler nests into the one that was written.</summary>
    private static Type? OuterClass(Type? type)
    {
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<'))
            type = outer;
        return type;
    }
}
