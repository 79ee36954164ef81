/*
 * Kinds of wheel reward, with Tokens as the parsing fallback in GGWRewardType.
 */
namespace Marrowick.Game;

public enum GGWRewardCategory
{
    Tokens,
    Boost,
    Mysterybox,
    Wheelspin,
}
