namespace Marrowick.Game;

/// <summary>A row of places in which those who wait move up.</summary>
public sealed class DestinationQueue(GameContext context)
{
    /// <returns>Who stands at that place.</returns>
    public delegate List<GameEntity> OnVisit(GameEntity position, int index);

    /// <summary>How many of the places are in use.</summary>
    public int Capacity { get; set; }

    /// <summary>The traveller belongs to the place at once, and then walks there.</summary>
    public static void SendTo(GameEntity traveler, GameEntity destination, GameContext context)
    {
        traveler.ReplaceDestination2D(destination.id.value, GameTransformUtils.GetWorldPosition2d(destination));
        GameNodeUtils.Add(destination, traveler, context);
    }

    /// <summary>Hides the places that are not in use, and takes them off the list.</summary>
    public void Clamp(List<GameEntity> positions)
    {
        while (positions.Count > Capacity)
        {
            EntityGameObjectUtils.SetActive(positions[^1], false);
            positions.RemoveAt(positions.Count - 1);
        }
    }

    /// <summary>All behind the first gap move up by one.</summary>
    /// <returns>How many places were found empty.</returns>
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
