using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>
/// A copy is deep: references inside the tree point into the copy, others stay. The first hooks of the whole copy have
/// run when the call returns, unless its place is still a draft. A copy that has no place is absent.
/// </remarks>
public sealed partial class SceneObject
{
    /// <summary>A copy as a root of the active scene.</summary>
    public SceneObject Copy() => CopyAsDraft().PlacedUnder(null, keepWorld: false);

    /// <param name="parent">Live, or a draft that the copy joins.</param>
    /// <param name="keepWorld">Keep the placement in the world; otherwise the local values.</param>
    public SceneObject CopyUnder(SceneObject parent, bool keepWorld = false) =>
        CopyAsDraft().PlacedUnder(parent, keepWorld);

    /// <summary>A copy at a place in the world, without rotation.</summary>
    public SceneObject CopyAt(Vector3 position)
    {
        var copy = CopyAsDraft();
        if (copy.IsGone)
            return copy;
        copy.Transform.LocalPosition = position;
        copy.Transform.LocalAngles = Vector3.Zero;
        return copy.PlacedUnder(null, keepWorld: false);
    }

    /// <summary>A copy as a root of a scene, which may still be coming up.</summary>
    public SceneObject CopyInto(Scene scene)
    {
        var copy = CopyAsDraft();
        if (copy.IsGone)
            return copy;
        if (scene.IsClosed)
        {
            Log.Error($"{Path} cannot be copied into the scene {scene}: it is gone.");
            copy.Bury();
        }
        else
        {
            copy.Place(null, scene, keepWorld: false);
        }
        return copy;
    }

    /// <summary>A copy that has no hooks yet, to be filled before it is placed.</summary>
    public SceneObject CopyAsDraft()
    {
        if (CanUse())
            return TreeCopier.Copy(this);
        var absent = new SceneObject(m_Name, new Transform());
        absent.Bury();
        return absent;
    }
}
