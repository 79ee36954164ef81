using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Somebody from the town can ride here.</summary>
public sealed class MapPathwayFollowerSeat : Component
{
    /// <summary>Lower ones are taken first.</summary>
    [Authored] internal int seatIdx;

    private List<SortingGroup> m_DisabledOccupantSortingGroups = [];

    public MapCharacter? occupant { get; private set; }

    public bool IsOccupied => occupant != null;

    /// <summary>Whoever sits there gets off first.</summary>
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
        // He is sorted with what carries him.
        m_DisabledOccupantSortingGroups = character.SceneObject.FindAllBelow<SortingGroup>();
        m_DisabledOccupantSortingGroups.ForEach(static group => group.IsEnabled = false);
    }

    /// <returns>None when nobody has been riding, or a scene had taken him off already.</returns>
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

    /// <summary>Whoever is wanted elsewhere does not ride on.</summary>
    protected override void Frame()
    {
        if (occupant != null && !occupant.isPathwaySeatControlled)
            ReleaseOccupant();
    }
}
