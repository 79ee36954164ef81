/*
 * Lists the map HUD sides; Unknown is zero, hence the default.
 */
namespace Marrowick.Game;

public enum HudType
{
    Unknown,
    MapLeftHud,
    MapRightHud,
}
