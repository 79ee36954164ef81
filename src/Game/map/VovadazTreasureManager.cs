namespace Marrowick.Game;

/// <summary>The treasure that lies in town. There is none yet.</summary>
[Unbuilt("endless")]
public sealed class VovadazTreasureManager : ASingleton<VovadazTreasureManager>
{
    /// <summary>Null when nothing can be dug for.</summary>
    public void UpdateVovadazTreasureStatus(VovadazTreasureStatus? status) { }

    /// <summary>The level that runs digs for it.</summary>
    public bool IsInVovadazLevel() => false;

    public bool WasInVovadazLevel() => false;

    /// <summary>The player can open it.</summary>
    public bool IsDigIsReadyToClaim() => false;
}
