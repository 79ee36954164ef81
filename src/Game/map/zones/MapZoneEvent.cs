/*
 * Tells whether the view's centre entered or left a zone.
 */
namespace Marrowick.Game;

public enum MapZoneEvent
{
    EnterZone,
    ExitZone,
}
