using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Builds a wall out of copies of its first piece, for those who author the town.</summary>
public sealed class RepeatedWallSorter : Component
{
    /// <summary>From one piece to the next.</summary>
    [Authored] internal Vector2 offsetPerTile;

    [Authored] internal SceneObject genesisWallTile = null!;

    /// <summary>With the first one.</summary>
    [Authored] internal int amountOfTiles;

    [Authored] internal List<Transform> currentTiles = [];

    /// <returns>Nothing, for the field that held it.</returns>
    public static T? SafeDestroy<T>(T? obj) where T : EngineObject
    {
        if (obj as SceneObject is var thing && thing != null)
            thing.Destroy();
        else if (obj as Component is var part && part != null)
            part.Destroy();
        return null;
    }

    /// <returns>Nothing, for the field that held it.</returns>
    public static T? SafeDestroyGameObject<T>(T? component) where T : Component
    {
        if (component != null)
            SafeDestroy(component.SceneObject);
        return null;
    }

    /// <summary>Makes them anew.</summary>
    public void SetCurrentTiles()
    {
        foreach (var tile in currentTiles)
            SafeDestroy(tile.SceneObject);
        currentTiles.Clear();
        for (var i = 1; i < amountOfTiles; i++)
        {
            var copy = genesisWallTile.CopyUnder(SceneObject);
            // It may stand elsewhere.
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

    /// <param name="position">0 is the one after the first.</param>
    public void SetTilePosition(Transform targetTile, int position) =>
        targetTile.LocalPosition = new Vector3(offsetPerTile * (position + 1), 0);

    protected override void Created()
    {
        SetCurrentTiles();
        SortTiles();
    }
}
