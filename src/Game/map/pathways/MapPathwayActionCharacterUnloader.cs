/*
 * Empties the matching seats of a passing follower, puts each released character at a random point
 * of the action's area and then offers it the onUnload cutscene.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets passengers get off within the first collider on the object or its descendants.</summary>
public sealed class MapPathwayActionCharacterUnloader : MapPathwayAction
{
    /// <summary>−1 for any seat.</summary>
    [Authored] internal int seatIdx = -1;

    [Authored] internal MapCutsceneContainer onUnload = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        foreach (var seat in mapPathwayFollower.Seats)
        {
            if (seat.IsOccupied && (seatIdx < 0 || seat.seatIdx == seatIdx))
                EvictFrom(mapPathwayFollower, seat);
        }
    }

    public void EvictFrom(MapPathwayFollower mapPathwayFollower, MapPathwayFollowerSeat seat)
    {
        // The seat is emptied before the checks, so it becomes free even without an area. The
        // character is null if something else already controls it, and must then not be moved.
        var (character, area) = (seat.ReleaseOccupant(), SceneObject.FindBelow<Collider>());
        if (character == null || area == null)
            return;
        character.Transform.Position = new Vector3(RandomUtils.GetRandomPointInCollider(area), 0);
        PlayCutscene(onUnload, mapPathwayFollower, character);
    }
}
