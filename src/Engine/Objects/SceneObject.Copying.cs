using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// A deep copy of the object with all below it, as a root of the active scene.
    /// References inside the tree point into the copy, others stay. The first hooks have run when the call returns.
    /// </summary>
    public SceneObject Copy() => PlaceCopy(null, false);

    public SceneObject CopyUnder(SceneObject parent, bool keepWorld = false) => PlaceCopy(parent, keepWorld);

    /// <summary>A copy at a place in the world, without rotation.</summary>
    public SceneObject CopyAt(Vector3 position)
    {
        var copy = CopyAsDraft();
        copy.Transform.LocalPosition = position;
        copy.Transform.LocalAngles = Vector3.Zero;
        copy.Enter();
        return copy;
    }

    public SceneObject CopyInto(Scene scene)
    {
        var copy = CopyAsDraft();
        copy.JoinComingScene(Runtime.Host, scene);
        copy.RefreshActivity();
        return copy;
    }

    /// <summary>A copy that has no hooks yet, to be filled before it is placed.</summary>
    public SceneObject CopyAsDraft() => TreeCopier.Copy(this);

    private SceneObject PlaceCopy(SceneObject? parent, bool keepWorld)
    {
        var copy = CopyAsDraft();
        copy.Enter(parent, keepWorld);
        return copy;
    }
}
