namespace Marrowick.Game;

/// <summary>Situations in which objects in town can be tapped.</summary>
[Flags]
public enum MapInputFilterContext
{
    All = -1,
    Default = 1,
    TownHall = 2,
    LTEvent = 4,
}
