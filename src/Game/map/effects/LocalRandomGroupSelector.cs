using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a random child and changes it periodically. All players see the same child, but different objects change at
/// different times.
/// </summary>
public sealed class LocalRandomGroupSelector : Component
{
    /// <summary>Time until the child changes, according to the server clock.</summary>
    [Authored] internal int randomPhaseLengthSeconds = 2580;

    /// <summary>Calculates an id from the object's position in the scene hierarchy.</summary>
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
