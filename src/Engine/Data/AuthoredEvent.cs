namespace Marrowick.Engine;

/// <summary>
/// An event of a component whose listeners can be authored. Authored bindings are called first, then the listeners
/// added at run time, each in order. An exception in one does not stop the others.
/// </summary>
public abstract class AuthoredEvent<TListener> : IAuthoredCheck, IAuthoredEvent where TListener : Delegate
{
    /// <summary>Contains null for a binding that could not be read.</summary>
    [Authored] private List<EventBinding?> m_Bindings = [];
    private TListener? m_Listeners;

    private protected AuthoredEvent() { }

    private protected virtual Type? Carries => null;

    /// <summary>A listener that is added twice is called twice.</summary>
    public void Add(TListener listener) => m_Listeners = (TListener)Delegate.Combine(m_Listeners, listener);

    /// <summary>Removes the last listener with the same method and target.</summary>
    public void Remove(TListener listener) => m_Listeners = (TListener?)Delegate.Remove(m_Listeners, listener);

    public bool HasListeners => m_Bindings.Count > 0 || m_Listeners is not null;

    public IEnumerable<string> ListenerNames =>
        m_Bindings.OfType<EventBinding>().Select(static binding => binding.MethodName)
            .Concat((m_Listeners?.GetInvocationList() ?? []).Select(NameOf));

    /// <summary>Removes the listeners added at run time, not the authored bindings.</summary>
    public void RemoveAll() => m_Listeners = null;

    /// <summary>Authors a binding: <c>closed.Calls(panel, p => p.Hide)</c>.</summary>
    public void Calls<T>(T target, Func<T, Action> method) where T : EngineObject =>
        Bind(target, method(target), ArgumentChoice.None);

    /// <summary>Authors a binding with a fixed argument: a string, number, boolean, object or asset.</summary>
    public void Calls<T, TValue>(T target, Func<T, Action<TValue>> method, TValue argument)
        where T : EngineObject where TValue : notnull =>
        Bind(target, method(target), ArgumentChoice.Fixed, argument);

    string? IAuthoredCheck.FindFault() =>
        m_Bindings.Select(binding => binding?.FindFault(Carries)).FirstOrDefault(fault => fault is not null);

    private static string NameOf(Delegate listener)
    {
        var type = listener.Target?.GetType() ?? listener.Method.DeclaringType!;
        // The compiler moves lambdas to nested classes, and names them like "<OpenShop>b__0".
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer)
            type = outer;
        var method = listener.Method.Name;
        return $"{type.Name}.{(method.StartsWith('<') ? method[1..method.IndexOf('>')] : method)}";
    }

    private protected void Bind(EngineObject target, Delegate method, ArgumentChoice passes, object? argument = null)
    {
        if (!ReferenceEquals(method.Target, target))
            throw new ArgumentException($"A binding names a method of its target {target} itself.", nameof(method));
        m_Bindings.Add(new EventBinding(target, method.Method.Name, passes, argument));
    }

    private protected void Raise(object? carried, Action<TListener> call)
    {
        foreach (var binding in m_Bindings.ToArray())
            binding?.Call(Carries, carried);
        Guard.Raise(m_Listeners, call);
    }
}
