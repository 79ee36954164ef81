using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Whoever stands in its area may get on: that of the first collider on its object or below.</summary>
public sealed class MapPathwayActionCharacterLoader : MapPathwayAction
{
    /// <summary>−1: any.</summary>
    [Authored] internal int seatIdx = -1;

    [Authored] internal MapCutsceneContainer onLoad = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        foreach (var seat in mapPathwayFollower.Seats)
        {
            if (seat.IsOccupied || (seatIdx >= 0 && seat.seatIdx != seatIdx))
                continue;
            var character = FindSourceCharacter();
            if (character == null)
                return;
            seat.OccupyWith(character);
            PlayCutscene(onLoad, mapPathwayFollower, character);
        }
    }

    public MapCharacter? FindSourceCharacter()
    {
        var (area, manager) = (SceneObject.FindBelow<Collider>(), MapCharacterManager.Instance);
        return area == null || manager == null
            ? null
            : manager.GetActiveCharacters().Find(character =>
                character.IsInterruptible && area.Contains(character.Transform.Position.AsVector2()));
    }
}
