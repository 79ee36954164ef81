/*
 * Decides in MapZoneMusicTransition whether a zone may change the music.
 */
namespace Marrowick.Game;

public enum MapZoneType
{
    None,
    Neighborhood,
    EventArea,
}
