using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>Keeps a fault in one piece of code from stopping the others: it is logged and the caller goes on.</summary>
internal static class Guard
{
    /// <summary>With a static lambda this allocates nothing.</summary>
    public static void Run<T>(T target, Action<T> call)
    {
        try
        {
            // Hooks that wake each other without end become an error like any other, not the end of the process.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            call(target);
        }
        catch (Exception e)
        {
            Log.Error($"{target} failed", e);
        }
    }

    /// <summary>Tells each listener over the list as it stands now.</summary>
    public static void Raise<T>(T? listeners, Action<T> call) where T : Delegate =>
        Raise(listeners, call, static (listener, call) => call(listener));

    /// <summary>The same; with a static lambda this allocates nothing.</summary>
    public static void Raise<T, TNews>(T? listeners, TNews news, Action<T, TNews> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                RuntimeHelpers.EnsureSufficientExecutionStack();
                call(listener, news);
            }
            catch (Exception e)
            {
                Log.Error($"{listener.Method.DeclaringType?.Name}.{listener.Method.Name} failed", e);
            }
        }
    }

    public static void Raise(Action? listeners) => Raise(listeners, static listener => listener());

    /// <summary>Logs the use of a destroyed target once for each calling method. Always false.</summary>
    public static bool RefuseGone(EngineObject target, string operation)
    {
        var trace = new StackTrace(2);
        var caller = "the engine";
        for (var i = 0; i < trace.FrameCount; i++)
        {
            var method = trace.GetFrame(i)!.GetMethod();
            if (method?.DeclaringType is not { } type || type.Assembly == typeof(Guard).Assembly)
                continue;
            caller = $"{type.Name}.{method.Name}";
            break;
        }
        Log.ErrorOnce($"{target.GetType().Name}.{operation} on a destroyed target, called from {caller}.");
        return false;
    }
}
