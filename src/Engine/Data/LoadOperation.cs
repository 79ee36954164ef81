namespace Marrowick.Engine;

/// <summary>
/// Something that is being opened or loaded. It ends at the start of a later frame, never inside the request.
/// </summary>
public sealed class LoadOperation<T> where T : class
{
    internal LoadOperation() { }

    /// <summary>Raised once, whether it went well or not.</summary>
    public event Action<LoadOperation<T>>? Ended;

    public bool IsDone { get; private set; }

    /// <summary>Null until it is there, and after a failure.</summary>
    public T? Result { get; private set; }

    /// <summary>From 0 to 1. Only what comes from a web server is ever between them.</summary>
    public float Progress { get; internal set; }

    /// <summary>Those that came from a web server.</summary>
    public long BytesReceived { get; internal set; }

    internal void End(T? result)
    {
        Result = result;
        IsDone = true;
        Progress = 1;
        Guard.Raise(Ended, listener => listener(this));
    }
}
