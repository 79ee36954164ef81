namespace Marrowick.Game;

/// <summary>The kinds of things that can be tapped in town.</summary>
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
