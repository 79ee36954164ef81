/*
 * Units of a level's end target, named exactly as Enum.Parse expects them in the data.
 */
namespace Marrowick.Game;

public sealed partial class Level
{
    public enum EndConditionType
    {
        seconds,
        customers,
    }
}
