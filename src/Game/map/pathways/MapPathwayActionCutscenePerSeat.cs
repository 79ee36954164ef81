/*
 * Goes through the occupied seats in order and offers the same cutscene once per seat, with that
 * seat's occupant bound as the character.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a cutscene with each passenger.</summary>
public sealed class MapPathwayActionCutscenePerSeat : MapPathwayAction
{
    [Authored] internal MapCutsceneContainer cutscene = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        foreach (var seat in mapPathwayFollower.Seats.Where(static seat => seat.IsOccupied))
            PlayCutscene(cutscene, mapPathwayFollower, seat.occupant);
    }
}
