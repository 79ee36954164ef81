/*
 * Fills the free seats of a passing follower with characters found in the action's area. For each
 * suitable seat, DoAction searches again, seats the character it finds and then offers the onLoad
 * cutscene to it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a waiting character board. The area is the first collider on the object or its descendants.</summary>
public sealed class MapPathwayActionCharacterLoader : MapPathwayAction
{
    /// <summary>−1 for any seat.</summary>
    [Authored] internal int seatIdx = -1;

    [Authored] internal MapCutsceneContainer onLoad = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        foreach (var seat in mapPathwayFollower.Seats)
        {
            if (seat.IsOccupied || (seatIdx >= 0 && seat.seatIdx != seatIdx))
                continue;
            var character = FindSourceCharacter();
            // A search that finds nobody ends the boarding, as it doesn't depend on the seat.
            if (character == null)
                return;
            seat.OccupyWith(character);
            PlayCutscene(onLoad, mapPathwayFollower, character);
        }
    }

    public MapCharacter? FindSourceCharacter()
    {
        // Without an area or a manager nobody boards; otherwise the first match in the manager's
        // order is taken.
        var (area, manager) = (SceneObject.FindBelow<Collider>(), MapCharacterManager.Instance);
        return area == null || manager == null
            ? null
            : manager.GetActiveCharacters().Find(character =>
                character.IsInterruptible && area.Contains(character.Transform.Position.AsVector2()));
    }
}
