namespace Marrowick.Game;

/// <summary>Fetches the player's mementos. No call goes out to the server yet, so each fetch fails.</summary>
[Unbuilt("collections")]
public sealed class MementoManager : ASingleton<MementoManager>
{
    /// <param name="forceSync">Also when the last fetch is not long ago.</param>
    /// <param name="callback">Gets the answer, or nothing when the call failed.</param>
    /// <returns>Whether a call was sent.</returns>
    public bool SyncMementos(bool canFailSilently, bool forceSync, Action<MementoGetResponse?>? callback)
    {
        if (forceSync)
            InvokeUtils.ProtectedInvoke(callback, null);
        return false;
    }
}
