namespace Pellidor;

/// <summary>Something that goes on over several frames, ticked by an <see cref="AsyncOperator{T}"/>.</summary>
public abstract class AAsyncOperation : IAsyncRequest
{
    public virtual bool IsDone { get; protected set; }

    public bool WasError { get; protected set; }

    /// <summary>Nobody waits for its result any more. It goes on until it is done.</summary>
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

    /// <summary>After its result was told. It lets go of all that it refers to.</summary>
    public virtual void Shutdown() => Aborted = null;

    protected abstract void OnUpdate();

    protected abstract void OnAbort();
}
