namespace Marrowick.Game;

/// <summary>What a performance sample measures.</summary>
[Flags]
public enum PerfType
{
    TIME = 1,
    MEM = 2,
    FPS = 4,
    ALL = TIME | MEM | FPS,
}
