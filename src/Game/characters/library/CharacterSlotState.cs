namespace Marrowick.Game;

/// <summary>State of a guest, shown by all slots and cards.</summary>
public enum CharacterSlotState
{
    kNormal = 0,

    /// <summary>Has enough hearts for the next level.</summary>
    kUpgrade = 1,
    kMaxLevel = 2,
    kLocked = 3,
}
