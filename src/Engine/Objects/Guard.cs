using System.Diagnostics;

namespace Marrowick.Engine;

/// <summary>Keeps a fault in one piece of code from stopping the others: it is logged and the caller goes on.</summary>
internal static class Guard
{
    public static void Run<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception e)
        {
            Log.Error($"{target}: {call.Method.Name}", e);
        }
    }

    /// <summary>Tells each listener over the list as it stands now.</summary>
    public static void Raise<T>(T? listeners, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception e)
            {
                Log.Error($"A listener failed: {listener.Method.DeclaringType?.Name}.{listener.Method.Name}", e);
            }
        }
    }

    /// <summary>Logs the use of a destroyed target once for each calling place. Always false.</summary>
    public static bool RefuseGone(EngineObject target, string operation)
    {
        var place = new StackTrace(2, true).GetFrames()
            .FirstOrDefault(f => f.GetMethod()?.DeclaringType?.Assembly != typeof(Guard).Assembly);
        Log.ErrorOnce($"{target.GetType().Name}.{operation} on a destroyed target, called from {Describe(place)}.");
        return false;
    }

    private static string Describe(StackFrame? frame)
    {
        var method = frame?.GetMethod();
        return method is null
            ? "the engine"
            : $"{method.DeclaringType?.Name}.{method.Name}, line {frame!.GetFileLineNumber()}";
    }
}
