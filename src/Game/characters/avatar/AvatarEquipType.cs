namespace Marrowick.Game;

/// <summary>The heroine wears at most one of each. All but the first are accessories.</summary>
public enum AvatarEquipType
{
    kOutfit,
    kHat,
    kMask,
    kBack,
    kEarrings,
}
