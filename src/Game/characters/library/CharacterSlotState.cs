namespace Marrowick.Game;

/// <summary>How far the player is with a guest, as all of his slots and cards show it.</summary>
public enum CharacterSlotState
{
    kNormal = 0,

    /// <summary>He has left hearts enough for his next level.</summary>
    kUpgrade = 1,
    kMaxLevel = 2,
    kLocked = 3,
}
