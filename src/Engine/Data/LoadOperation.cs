namespace Marrowick.Engine;

/// <summary>An asynchronous load. It finishes at the start of a later frame, never inside the request.</summary>
public sealed class LoadOperation<T> where T : class
{
    internal LoadOperation() { }

    /// <summary>Raised once, on success or failure.</summary>
    public event Action<LoadOperation<T>>? Ended;

    public bool IsDone { get; private set; }

    /// <summary>Null until it is loaded, and after a failure.</summary>
    public T? Result { get; private set; }

    /// <summary>From 0 to 1. Has intermediate values only for downloads.</summary>
    public float Progress { get; internal set; }

    /// <summary>Bytes received from a web server.</summary>
    public long BytesReceived { get; internal set; }

    internal void End(T? result)
    {
        Result = result;
        IsDone = true;
        Progress = 1;
        Guard.Raise(Ended, listener => listener(this));
    }
}
