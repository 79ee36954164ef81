/*
 * Keys under which TextSetterController stores texts and TextSetter finds them.
 */
namespace Marrowick.Game;

public enum TextSetterId
{
    None = 0,
    LevelPreviousRewardCurrency = 1,
    LevelCurrentRewardCurrency = 2,
}
