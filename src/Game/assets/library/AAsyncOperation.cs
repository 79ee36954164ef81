namespace Pellidor;

/// <summary>Operation over several frames, ticked by an <see cref="AsyncOperator{T}"/>.</summary>
public abstract class AAsyncOperation : IAsyncRequest
{
    public virtual bool IsDone { get; protected set; }

    public bool WasError { get; protected set; }

    /// <summary>True when the result is no longer needed. The operation still runs to its end.</summary>
    public bool WasAborted { get; private set; }

    public Action? Aborted { get; private set; }

    public virtual void Abort(Action? aborted = null)
    {
        if (IsDone || WasAborted)
            return;
        Aborted = aborted;
        WasAborted = true;
        OnAbort();
    }

    public void TickUpdate()
    {
        if (!IsDone)
            OnUpdate();
    }

    /// <summary>Releases all references, after the result was reported.</summary>
    public virtual void Shutdown() => Aborted = null;

    protected abstract void OnUpdate();

    protected abstract void OnAbort();
}
