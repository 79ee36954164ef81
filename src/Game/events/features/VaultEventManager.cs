namespace Marrowick.Game;

/// <summary>Keeps the vaults that fill up while the player plays. There are none yet.</summary>
public sealed class VaultEventManager : ASingleton<VaultEventManager>
{
    /// <returns>Whether there was anything new.</returns>
    public bool UpdateFromVaultEventProgressUpdates(VaultEventProgressUpdate[]? updates)
    {
        foreach (var update in updates ?? [])
            PlayerDataController.Instance.UpdateVaultData(update);
        return updates is { Length: > 0 };
    }

    [Unbuilt("days")]
    public void SendEventUpdatedEvent() { }

    [Unbuilt("days")]
    public void RefreshEvents(bool forceRefresh = false) { }
}
