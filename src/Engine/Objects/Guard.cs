using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>Catches and logs exceptions, so that a fault in one component does not stop the others.</summary>
internal static class Guard
{
    /// <summary>Allocates nothing when the lambda is static.</summary>
    public static void Run<T>(T target, Action<T> call)
    {
        try
        {
            // Turns endless recursion between hooks into an exception, which does not end the process.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            call(target);
        }
        catch (Exception e)
        {
            Log.Error($"{target} failed", e);
        }
    }

    /// <summary>Calls each listener that is subscribed at the moment of the call, even if one of them throws.</summary>
    public static void Raise<T>(T? listeners, Action<T> call) where T : Delegate =>
        Raise(listeners, call, static (listener, call) => call(listener));

    /// <summary>Like the overload above, with an argument. Allocates nothing when the lambda is static.</summary>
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

    /// <summary>Logs the use of a destroyed object, once for each calling method. Always returns false.</summary>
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
