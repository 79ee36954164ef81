namespace Marrowick.Engine;

/// <summary>
/// An event that a component offers as an authored field. Bindings that were written into the data are called first,
/// in their order, then the listeners that were added while the game runs. A fault in one does not stop the others.
/// </summary>
public abstract class AuthoredEvent<TListener> : IAuthoredCheck where TListener : Delegate
{
    /// <summary>A binding that could not be read has left an empty place.</summary>
    [Authored] private List<EventBinding?> m_Bindings = [];
    private TListener? m_Listeners;

    private protected AuthoredEvent() { }

    private protected virtual Type? Carries => null;

    /// <summary>Who is added twice is called twice.</summary>
    public void Add(TListener listener) => m_Listeners = (TListener)Delegate.Combine(m_Listeners, listener);

    /// <summary>Takes away the last listener that is the same method of the same target.</summary>
    public void Remove(TListener listener) => m_Listeners = (TListener?)Delegate.Remove(m_Listeners, listener);

    public bool HasListeners => m_Bindings.Count > 0 || m_Listeners is not null;

    /// <summary>Authored bindings stay.</summary>
    public void RemoveAll() => m_Listeners = null;

    /// <summary>Writes a binding into the data: <c>closed.Calls(panel, p => p.Hide)</c>.</summary>
    public void Calls<T>(T target, Func<T, Action> method) where T : EngineObject =>
        Bind(target, method(target), ArgumentChoice.None);

    /// <summary>
    /// A binding that always hands over the same value: text, a number, a truth value, an object or an asset.
    /// </summary>
    public void Calls<T, TValue>(T target, Func<T, Action<TValue>> method, TValue argument)
        where T : EngineObject where TValue : notnull =>
        Bind(target, method(target), ArgumentChoice.Fixed, argument);

    string? IAuthoredCheck.FindFault() =>
        m_Bindings.Select(binding => binding?.FindFault(Carries)).FirstOrDefault(fault => fault is not null);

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
