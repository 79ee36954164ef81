using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Seat in which a character from the town can ride.</summary>
public sealed class MapPathwayFollowerSeat : Component
{
    /// <summary>The lowest free index is used first.</summary>
    [Authored] internal int seatIdx;

    private List<SortingGroup> m_DisabledOccupantSortingGroups = [];

    public MapCharacter? occupant { get; private set; }

    public bool IsOccupied => occupant != null;

    /// <summary>Seats a character. The previous occupant gets off first.</summary>
    public void OccupyWith(MapCharacter character)
    {
        if (IsOccupied)
            ReleaseOccupant();
        occupant = character;
        character.Reset();
        character.isPathwaySeatControlled = true;
        character.SceneObject.SetParent(SceneObject);
        character.Transform.LocalPosition = Vector3.Zero;
        character.Transform.LocalScale = Vector3.One;
        character.Transform.LocalAngles = Vector3.Zero;
        // The character is drawn in the order of the vehicle.
        m_DisabledOccupantSortingGroups = character.SceneObject.FindAllBelow<SortingGroup>();
        m_DisabledOccupantSortingGroups.ForEach(static group => group.IsEnabled = false);
    }

    /// <returns>Null when the seat was empty or a cutscene had already taken the character.</returns>
    public MapCharacter? ReleaseOccupant()
    {
        var character = occupant;
        occupant = null;
        if (character == null)
            return null;
        m_DisabledOccupantSortingGroups.FindAll(static group => group != null)
            .ForEach(static group => group.IsEnabled = true);
        m_DisabledOccupantSortingGroups = [];
        var manager = MapCharacterManager.Instance;
        if (manager != null && character.SceneObject.Parent == SceneObject)
            character.SceneObject.SetParent(manager.SceneObject);
        if (!character.isPathwaySeatControlled)
            return null;
        character.Reset();
        return character;
    }

    /// <summary>Releases the occupant if something else has taken control of the character.</summary>
    protected override void Frame()
    {
        if (occupant != null && !occupant.isPathwaySeatControlled)
            ReleaseOccupant();
    }
}
