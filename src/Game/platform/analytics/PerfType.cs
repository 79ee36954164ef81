namespace Marrowick.Game;

/// <summary>Quantity measured by a performance sample.</summary>
[Flags]
public enum PerfType
{
    TIME = 1,
    MEM = 2,
    FPS = 4,
    ALL = TIME | MEM | FPS,
}
