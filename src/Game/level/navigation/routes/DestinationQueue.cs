namespace Marrowick.Game;

/// <summary>Queue of positions in which waiting characters move up.</summary>
public sealed class DestinationQueue(GameContext context)
{
    /// <returns>Characters at that position.</returns>
    public delegate List<GameEntity> OnVisit(GameEntity position, int index);

    /// <summary>Number of positions in use.</summary>
    public int Capacity { get; set; }

    /// <summary>Assigns the position to the traveller, who then walks there.</summary>
    public static void SendTo(GameEntity traveler, GameEntity destination, GameContext context)
    {
        traveler.ReplaceDestination2D(destination.id.value, GameTransformUtils.GetWorldPosition2d(destination));
        GameNodeUtils.Add(destination, traveler, context);
    }

    /// <summary>Hides unused positions and removes them from the list.</summary>
    public void Clamp(List<GameEntity> positions)
    {
        while (positions.Count > Capacity)
        {
            EntityGameObjectUtils.SetActive(positions[^1], false);
            positions.RemoveAt(positions.Count - 1);
        }
    }

    /// <summary>Moves everybody behind the first gap forward by one position.</summary>
    /// <returns>Number of empty positions.</returns>
    public int Fill(List<GameEntity> positions, OnVisit onVisit)
    {
        Clamp(positions);
        var empty = 0;
        for (var i = 0; i < positions.Count; i++)
        {
            var occupants = onVisit(positions[i], i);
            if (occupants.Count == 0)
                empty++;
            if (empty == 0)
                continue;
            foreach (var occupant in occupants)
                SendTo(occupant, positions[i - 1], context);
        }
        return empty;
    }
}
