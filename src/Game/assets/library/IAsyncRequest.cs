namespace Pellidor;

/// <summary>Something under way that can be given up.</summary>
public interface IAsyncRequest
{
    /// <param name="aborted">Hears when it has really ended; never, if it had ended or was given up before.</param>
    void Abort(Action? aborted = null);
}
