namespace Pellidor;

/// <summary>Running operation that can be cancelled.</summary>
public interface IAsyncRequest
{
    /// <param name="aborted">
    /// Called when the operation has ended. Never called if it had already ended or been cancelled.
    /// </param>
    void Abort(Action? aborted = null);
}
