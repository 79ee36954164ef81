using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>
/// Copies are deep: references within the copied tree point into the copy, others stay as they are. The first hooks of
/// the whole copy have run when the call returns, unless the new parent is a draft. A copy that cannot be placed counts
/// as destroyed.
/// </remarks>
public sealed partial class SceneObject
{
    /// <summary>Copies the object to the root of the active scene.</summary>
    public SceneObject Copy() => CopyAsDraft().PlacedUnder(null, keepWorld: false);

    /// <param name="parent">A live object, or a draft that the copy joins.</param>
    /// <param name="keepWorld">Keeps position, rotation and scale in the world; otherwise the local values.</param>
    public SceneObject CopyUnder(SceneObject parent, bool keepWorld = false) =>
        CopyAsDraft().PlacedUnder(parent, keepWorld);

    /// <summary>Copies the object to a position in the world, without rotation.</summary>
    public SceneObject CopyAt(Vector3 position)
    {
        var copy = CopyAsDraft();
        if (copy.IsGone)
            return copy;
        copy.Transform.LocalPosition = position;
        copy.Transform.LocalAngles = Vector3.Zero;
        return copy.PlacedUnder(null, keepWorld: false);
    }

    /// <summary>Copies the object to the root of a scene, which may still be loading.</summary>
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

    /// <summary>Makes a copy that has no hooks yet, so that it can be changed before it is placed.</summary>
    public SceneObject CopyAsDraft()
    {
        if (CanUse())
            return TreeCopier.Copy(this);
        var absent = new SceneObject(m_Name, new Transform());
        absent.Bury();
        return absent;
    }
}
