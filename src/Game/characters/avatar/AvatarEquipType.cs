namespace Marrowick.Game;

/// <summary>
/// Categories of clothes, of which Nell wears at most one item each. All but the first are accessories.
/// </summary>
public enum AvatarEquipType
{
    kOutfit,
    kHat,
    kMask,
    kBack,
    kEarrings,
    kShoes,
}
