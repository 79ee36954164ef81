/*
 * Compares, in each frame, where every active character stands with whether it hangs below this
 * object, and changes its parent when the two disagree. Characters that leave go back under the
 * manager's object, where SpawnCharacter first puts them.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Attaches characters inside the zone to its object, so that they move and are sorted with it.</summary>
public sealed class MapCharacterReparentingZone : Component
{
    /// <summary>
    /// Empty until Started fills it, so no point counts as inside before then.
    /// </summary>
    private List<Collider> m_Colliders = [];

    public bool PointInZone(Vector2 point) => m_Colliders.Exists(area => area.Contains(point));

    /// <summary>Detaches all characters.</summary>
    public void RemoveAnyReparentedCharacters()
    {
        // Frame attaches those still inside again if it runs after this.
        var manager = MapCharacterManager.Instance;
        if (manager == null)
            return;
        foreach (var character in manager.GetActiveCharacters())
        {
            if (MapSceneManager.HasAsAParent(character.SceneObject, SceneObject))
                character.SceneObject.SetParent(manager.SceneObject);
        }
    }

    protected override void Started() => m_Colliders = SceneObject.GetComponents<Collider>();

    protected override void Frame()
    {
        var manager = MapCharacterManager.Instance;
        if (manager == null)
            return;
        foreach (var character in manager.GetActiveCharacters())
        {
            var isBelow = MapSceneManager.HasAsAParent(character.SceneObject, SceneObject);
            // Below but outside goes to the manager, inside but not below comes here. If both
            // agree, the parent stays.
            if (isBelow != PointInZone(character.Transform.Position.AsVector2()))
                character.SceneObject.SetParent(isBelow ? manager.SceneObject : SceneObject);
        }
    }
}
