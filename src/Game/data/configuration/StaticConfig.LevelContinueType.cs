/*
 * Names the kinds of level continue; Undefined is -1, so Generic is 0.
 */
namespace Marrowick.Game;

public sealed partial class StaticConfig
{
    public enum LevelContinueType
    {
        Undefined = -1,
        Generic,
        NonCooking,
        Cooking,
    }
}
