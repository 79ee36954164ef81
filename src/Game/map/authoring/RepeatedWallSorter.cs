using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Authoring tool that builds a wall from copies of its first piece.</summary>
public sealed class RepeatedWallSorter : Component
{
    /// <summary>Offset between neighbouring pieces.</summary>
    [Authored] internal Vector2 offsetPerTile;

    [Authored] internal SceneObject genesisWallTile = null!;

    /// <summary>Includes the first piece.</summary>
    [Authored] internal int amountOfTiles;

    [Authored] internal List<Transform> currentTiles = [];

    /// <returns>Always null, to assign to the field that held the object.</returns>
    public static T? SafeDestroy<T>(T? obj) where T : EngineObject
    {
        if (obj as SceneObject is var thing && thing != null)
            thing.Destroy();
        else if (obj as Component is var part && part != null)
            part.Destroy();
        return null;
    }

    /// <returns>Always null, to assign to the field that held the component.</returns>
    public static T? SafeDestroyGameObject<T>(T? component) where T : Component
    {
        if (component != null)
            SafeDestroy(component.SceneObject);
        return null;
    }

    /// <summary>Recreates the copies.</summary>
    public void SetCurrentTiles()
    {
        foreach (var tile in currentTiles)
            SafeDestroy(tile.SceneObject);
        currentTiles.Clear();
        for (var i = 1; i < amountOfTiles; i++)
        {
            var copy = genesisWallTile.CopyUnder(SceneObject);
            // The object may have moved.
            (copy.Transform.Position, copy.Transform.Angles) =
                (genesisWallTile.Transform.Position, genesisWallTile.Transform.Angles);
            currentTiles.Add(copy.Transform);
        }
    }

    public void SortTiles()
    {
        genesisWallTile.Transform.LocalPosition = Vector3.Zero;
        foreach (var (i, tile) in currentTiles.Index())
            SetTilePosition(tile, i);
    }

    /// <param name="position">Index of the copy, not counting the original piece.</param>
    public void SetTilePosition(Transform targetTile, int position) =>
        targetTile.LocalPosition = new Vector3(offsetPerTile * (position + 1), 0);

    protected override void Created()
    {
        SetCurrentTiles();
        SortTiles();
    }
}
