namespace Marrowick.Game;

/// <summary>Something that goes on over several frames, ticked by an <see cref="AsyncOperator{T}"/>.</summary>
public abstract class AAsyncOperation : IAsyncRequest
{
    private Action? m_Aborted;

    public bool IsDone { get; protected set; }

    public bool WasError { get; protected set; }

    /// <summary>Nobody waits for its result any more. It goes on until it is done.</summary>
    public bool WasAborted { get; private set; }

    public void Abort(Action? aborted = null)
    {
        if (IsDone || WasAborted)
            return;
        m_Aborted = aborted;
        WasAborted = true;
        OnAbort();
    }

    public void TickUpdate()
    {
        if (!IsDone)
            OnUpdate();
    }

    /// <summary>After its result was told.</summary>
    public void Shutdown() => InvokeUtils.ProtectedInvoke(m_Aborted);

    protected abstract void OnUpdate();

    protected abstract void OnAbort();
}
