/*
 * Turns a UIColor into a Colour through one switch, whose last arm also catches kNone and
 * undefined values.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static class UIColorUtils
{
    /// <summary>Returns white for values without a colour.</summary>
    public static Colour GetDisplayColor(UIColor color) => color switch
    {
        UIColor.kBlack => Of(0, 0, 0),
        UIColor.kLightGray => Of(192, 192, 192),
        UIColor.kLightYellow => Of(255, 248, 184),
        UIColor.kLightBlue => Of(150, 208, 234),
        UIColor.kPink => Of(224, 175, 232),
        UIColor.kGray => Of(128, 128, 128),
        _ => Colour.White,
    };

    /// <summary>
    /// Scales channels from 0–255 to 0–1. The float divisor matters: integer division would turn
    /// 128 / 255 into 0.
    /// </summary>
    private static Colour Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
