namespace Marrowick.Game;

/// <summary>The situations in which something in town can be tapped.</summary>
[Flags]
public enum MapInputFilterContext
{
    All = -1,
    Default = 1,
    TownHall = 2,
    LTEvent = 4,
}
