namespace Marrowick.Game;

/// <summary>State of the VIP levels that other game modes depend on.</summary>
public interface IVIPUnlockable
{
    event Action? OnVIPEventUpdated;

    event Action? OnSessionRefreshed;

    event Action<bool>? OnVIPLevelsUnlocked;

    bool IsUnlockedAndPopulated();
}
