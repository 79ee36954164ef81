/*
 * Chooses what to center on: the container, if possible, or the free space.
 */
namespace Marrowick.Game;

public enum HudMedianAlignmentMode
{
    TryCenterInContainer,
    AlwaysCenterInFreeSpace,
}
