namespace Marrowick.Game;

/// <summary>Types of tappable objects in town.</summary>
[Flags]
public enum MapInputFilterType
{
    All = -1,
    WorldUIButton = 1,
    MapGroupTapHold = 2,
    BonusDoobers = 4,
    Characters = 8,
    IdleWorld = 16,
}
