/*
 * Runs callbacks so that one failing listener cannot disturb the rest. Each ProtectedInvoke
 * overload packs its arguments into one value and hands it to the private Invoke, along with one
 * function that unpacks it for the call and one that describes it for the log. Invoke then calls
 * the listeners one by one and logs what they throw. Once builds on this to limit a callback to a
 * single call.
 */
namespace Marrowick.Game;

/// <summary>
/// Calls callbacks safely: an exception is reported and stops neither the caller nor other listeners.
/// </summary>
public static class InvokeUtils
{
    private const string Message = "An uncaught exception occurred while invoking an action!";

    /// <summary>
    /// The 0 only fills the argument slot. The null description tells Invoke that there are no
    /// details to log.
    /// </summary>
    public static void ProtectedInvoke(Action? action) =>
        Invoke(action, 0, static (listener, _) => listener(), static _ => null);

    public static void ProtectedInvoke<T1>(Action<T1>? action, T1 p1) =>
        Invoke(action, p1, static (listener, p1) => listener(p1), static p1 => $"p1={p1}");

    public static void ProtectedInvoke<T1, T2>(Action<T1, T2>? action, T1 p1, T2 p2) =>
        Invoke(
            action,
            (p1, p2),
            static (listener, p) => listener(p.p1, p.p2),
            static p => $"p1={p.p1} p2={p.p2}");

    public static void ProtectedInvoke<T1, T2, T3>(Action<T1, T2, T3>? action, T1 p1, T2 p2, T3 p3) =>
        Invoke(
            action,
            (p1, p2, p3),
            static (listener, p) => listener(p.p1, p.p2, p.p3),
            static p => $"p1={p.p1} p2={p.p2} p3={p.p3}");

    public static void ProtectedInvoke<T1, T2, T3, T4>(
        Action<T1, T2, T3, T4>? action, T1 p1, T2 p2, T3 p3, T4 p4) =>
        Invoke(
            action,
            (p1, p2, p3, p4),
            static (listener, p) => listener(p.p1, p.p2, p.p3, p.p4),
            static p => $"p1={p.p1} p2={p.p2} p3={p.p3} p4={p.p4}");

    public static void ProtectedInvoke<T1, T2, T3, T4, T5>(
        Action<T1, T2, T3, T4, T5>? action, T1 p1, T2 p2, T3 p3, T4 p4, T5 p5) =>
        Invoke(
            action,
            (p1, p2, p3, p4, p5),
            static (listener, p) => listener(p.p1, p.p2, p.p3, p.p4, p.p5),
            static p => $"p1={p.p1} p2={p.p2} p3={p.p3} p4={p.p4}");

    /// <summary>
    /// Forwards only the first call. A failed server request reports again each time the player retries.
    /// </summary>
    public static Action<T1> Once<T1>(Action<T1>? action) => p1 =>
    {
        var listener = action;
        // Cleared before the call, so a listener that triggers the wrapper again from inside does
        // not run twice. After calls with 1 and 2 the listener has seen only 1; the second call
        // passes null, which does nothing.
        action = null;
        ProtectedInvoke(listener, p1);
    };

    private static void Invoke<TDelegate, TArguments>(
        TDelegate? listeners,
        TArguments arguments,
        Action<TDelegate, TArguments> call,
        Func<TArguments, string?> describe)
        where TDelegate : Delegate
    {
        // Null listeners give an empty enumeration, so callers need no check.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // The try is inside the loop: if the second of three listeners throws, the third still
            // runs.
            try
            {
                call(listener, arguments);
            }
            catch (Exception fault)
            {
                // Built only after a failure, so successful calls do not pay for formatting.
                var details = describe(arguments);
                DebugUtils.LogError(
                    details is null ? Message + " " : Message, unrepeatedDetails: details, forwardedException: fault);
            }
        }
    }
}
