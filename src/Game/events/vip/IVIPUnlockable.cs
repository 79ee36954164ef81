namespace Marrowick.Game;

/// <summary>What decides over ways of playing need to know of the VIP levels.</summary>
public interface IVIPUnlockable
{
    event Action? OnVIPEventUpdated;

    event Action? OnSessionRefreshed;

    event Action<bool>? OnVIPLevelsUnlocked;

    bool IsUnlockedAndPopulated();
}
