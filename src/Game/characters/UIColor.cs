/*
 * Names colours for UIColorUtils.GetDisplayColor, where kNone and kWhite both come out white.
 */
namespace Marrowick.Game;

public enum UIColor
{
    kNone,
    kWhite,
    kBlack,
    kLightGray,
    kLightYellow,
    kLightBlue,
    kPink,
    kGray,
}
