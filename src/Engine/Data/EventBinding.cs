/*
 * Binds an event to a method that is looked up by name when needed, so the binding can be stored
 * as plain fields. FindFault checks it without calling anything; Call does the same lookup and
 * invokes the result. Both test IsWhole first, because FindMethod and ArgumentType rely on a
 * target and, for a fixed argument, on its value.
 */
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>An authored listener of an event: the name of a method on a component, object or asset.</summary>
internal sealed class EventBinding
{
    [Authored] private EngineObject? m_Target;
    [Authored] private string m_Method = "";
    [Authored] private ArgumentChoice m_Passes;
    [Authored] private object? m_Argument;

    /// <summary>
    /// TypeShape needs a constructor without parameters, which may be non-public, to treat this
    /// class as a record and create it.
    /// </summary>
    internal EventBinding() { }

    internal EventBinding(EngineObject target, string method, ArgumentChoice passes, object? argument)
    {
        m_Target = target;
        m_Method = method;
        m_Passes = passes;
        m_Argument = argument;
    }

    /// <summary>Such as "MapHUD.OpenShop", or "MapHUD.OpenShop(pearls)" with a fixed argument.</summary>
    internal string MethodName =>
        $"{m_Target?.GetType().Name}.{m_Method}{(m_Passes == ArgumentChoice.Fixed ? $"({m_Argument})" : "")}";

    public override string ToString() => $"{m_Method} of {m_Target}";

    /// <param name="carries">Type of the event's argument, if any.</param>
    internal string? FindFault(Type? carries)
    {
        // An incomplete binding is no fault here, and Call ignores it.
        if (!IsWhole || FindMethod(carries) is not null)
            return null;
        var argument = ArgumentType(carries)?.Name ?? "no argument";
        return $"{m_Target!.GetType().Name} has no method {m_Method} that takes {argument}";
    }

    internal void Call(Type? carries, object? carried)
    {
        // Missing targets were reported when the data was loaded.
        if (!Live.Exists(m_Target) || !IsWhole || FindMethod(carries) is not { } method)
            return;
        try
        {
            // A method that raises its own event again would overflow the stack and end the
            // process. This throws instead, and the catch below logs it.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            if (m_Passes == ArgumentChoice.None)
                method.Invoke(m_Target);
            else
                method.Invoke(m_Target, m_Passes == ArgumentChoice.Fixed ? m_Argument : carried);
        }
        catch (Exception fault)
        {
            Log.Error($"{this} failed", fault);
        }
    }

    private bool IsWhole => m_Target is not null && (m_Passes != ArgumentChoice.Fixed || m_Argument is not null);

    private BoundMethod? FindMethod(Type? carries) =>
        MethodTable.Find(m_Target!.GetType(), m_Method, ArgumentType(carries) is { } argument ? [argument] : []);

    private Type? ArgumentType(Type? carries) => m_Passes switch
    {
        ArgumentChoice.Fixed => m_Argument!.GetType(),
        ArgumentChoice.FromEvent => carries,
        _ => null,
    };
}
