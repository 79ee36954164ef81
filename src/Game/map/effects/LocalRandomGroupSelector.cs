using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows one of its children by chance. After some time it is another: at the same moment for all players, and at
/// different ones for different spots.
/// </summary>
public sealed class LocalRandomGroupSelector : Component
{
    /// <summary>How long a variant stays, by the server's clock.</summary>
    [Authored] internal int randomPhaseLengthSeconds = 2580;

    /// <summary>Follows from where the object stands in the tree of its scene.</summary>
    public static int CalculateUniqueishId(SceneObject transform)
    {
        var id = 0;
        for (var up = transform; up != null; up = up.Parent)
            id = unchecked((id + up.SiblingIndex) * 97);
        return id;
    }

    protected override void Started()
    {
        var state = Runtime.Random.State;
        var id = CalculateUniqueishId(SceneObject);
        var seconds = unchecked((int)(ServerTimeController.Instance.GetServerTimeMS() / 1000) + id);
        if (randomPhaseLengthSeconds > 0)
            seconds /= randomPhaseLengthSeconds;
        Runtime.Random.Seed(unchecked(id + seconds));
        var shown = Runtime.Random.Range(0, SceneObject.Children.Count);
        foreach (var (i, child) in SceneObject.Children.ToArray().Index())
        {
            child.IsActive = i == shown;
            if (i == shown)
                child.FindAllBelow<TileGroup>().ForEach(static tiles => tiles.Apply());
        }
        Runtime.Random.State = state;
    }
}
