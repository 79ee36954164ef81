/*
 * Kinds of level, named exactly as Enum.Parse expects them in the data.
 */
namespace Marrowick.Game;

public sealed partial class Level
{
    public enum LevelType
    {
        unknown,
        story,
        vip,
        nip,
        episode,
        cooking,
        infinite,
        vve,
    }
}
