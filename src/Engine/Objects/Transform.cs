using System.Numerics;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// Position, rotation and scale of a scene object. Angles are degrees about x, y and z, read back in [0, 360). A
/// negative x scale mirrors; a z scale of 0 still works in x and y.
/// </summary>
public partial class Transform : Component
{
    [Authored] private Vector3 m_Position;
    [Authored] private Vector3 m_Angles;
    [Authored] private Vector3 m_Scale = Vector3.One;

    // Cache of the world values. Where it is current, it is current for all ancestors, too.
    private Matrix4x4 m_LocalToWorld;
    private Matrix4x4 m_WorldToLocal;
    private Quaternion m_WorldRotation;
    private Vector3 m_WorldScale;
    private bool m_IsCurrent;
    private bool m_IsInverseCurrent;

    public virtual Vector3 LocalPosition
    {
        get => CanUse() ? m_Position : default;
        set => Set(ref m_Position, value);
    }

    public Vector3 LocalAngles
    {
        get => CanUse() ? m_Angles : default;
        set => Set(ref m_Angles, InCircle(value));
    }

    public Vector3 LocalScale
    {
        get => CanUse() ? m_Scale : default;
        set => Set(ref m_Scale, value);
    }

    public Vector3 Position
    {
        get => CanRefresh() ? m_LocalToWorld.Translation : default;
        set => LocalPosition = Above is null ? value : Above.FromWorld(value);
    }

    public Vector3 Angles
    {
        get => Above is null ? LocalAngles : AnglesOf(Rotation);
        set => LocalAngles = Above is null ? value : AnglesOf(LocalRotationFor(RotationOf(value)));
    }

    /// <summary>Product of all scales from the root down to here.</summary>
    public Vector3 Scale => CanRefresh() ? m_WorldScale : default;

    public Matrix4x4 LocalToWorld => CanRefresh() ? m_LocalToWorld : default;

    public Matrix4x4 WorldToLocal
    {
        get
        {
            if (!CanRefresh())
                return default;
            if (!m_IsInverseCurrent)
                RefreshInverse();
            return m_WorldToLocal;
        }
    }

    private Transform? Above => SceneObject.Parent is { } parent ? parent.Transform : null;

    private Quaternion Rotation => CanRefresh() ? m_WorldRotation : Quaternion.Identity;

    /// <summary>Converts a point from this object's space to the world.</summary>
    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    /// <summary>Converts a point from the world to this object's space.</summary>
    public Vector3 FromWorld(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    /// <summary>Converts a vector from this object's space to the world: rotated and scaled, not moved.</summary>
    public Vector3 VectorToWorld(Vector3 vector) => Vector3.TransformNormal(vector, LocalToWorld);

    public Vector3 VectorFromWorld(Vector3 vector) => Vector3.TransformNormal(vector, WorldToLocal);

    /// <summary>Converts a direction from this object's space to the world: rotated, with its length kept.</summary>
    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 DirectionFromWorld(Vector3 direction) =>
        Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    /// <summary>Copies the local values of another transform.</summary>
    public void CopyFrom(Transform other)
    {
        LocalPosition = other.LocalPosition;
        LocalAngles = other.LocalAngles;
        LocalScale = other.LocalScale;
    }

    /// <summary>Called when the object has a new parent.</summary>
    internal virtual void ParentChanged() => PlacementChanged();

    /// <summary>Called when active children were added, removed or reordered.</summary>
    internal virtual void ChildrenChanged() { }

    internal void PlacementChanged()
    {
        if (!m_IsCurrent)
            return;
        m_IsCurrent = m_IsInverseCurrent = false;
        SceneObject.TellChildrenOfPlacement();
    }

    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) TakeWorld() => (Position, Rotation, Scale);

    /// <summary>Where an ancestor has a scale of 0, the world scale cannot be reached and stays as it is.</summary>
    internal void PutWorld((Vector3 Position, Quaternion Rotation, Vector3 Scale) world)
    {
        Position = world.Position;
        LocalAngles = AnglesOf(LocalRotationFor(world.Rotation));
        LocalScale = Above is null ? world.Scale : Divide(world.Scale, Above.Scale);
    }

    private Quaternion LocalRotationFor(Quaternion world) => Above is null
        ? world
        : Mirror(Quaternion.Concatenate(world, Quaternion.Inverse(Above.Rotation)), Above.Scale);

    private void Set(ref Vector3 field, Vector3 value, [CallerMemberName] string operation = "")
    {
        if (field == value || !CanUse(operation))
            return;
        field = value;
        PlacementChanged();
    }

    private bool CanRefresh([CallerMemberName] string operation = "")
    {
        if (!CanUse(operation))
            return false;
        if (!m_IsCurrent)
            Refresh();
        return true;
    }

    private void Refresh()
    {
        m_WorldRotation = RotationOf(m_Angles);
        m_WorldScale = m_Scale;
        m_LocalToWorld = Matrix4x4.CreateScale(m_Scale) * Matrix4x4.CreateFromQuaternion(m_WorldRotation);
        m_LocalToWorld.Translation = LocalPosition;
        if (Above is { } above)
        {
            m_LocalToWorld *= above.LocalToWorld;
            m_WorldRotation =
                Quaternion.Concatenate(Mirror(m_WorldRotation, above.m_WorldScale), above.m_WorldRotation);
            m_WorldScale *= above.m_WorldScale;
        }
        m_IsCurrent = true;
    }

    private void RefreshInverse()
    {
        m_WorldToLocal = Matrix4x4.CreateTranslation(-LocalPosition)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(RotationOf(m_Angles)))
            * Matrix4x4.CreateScale(Inverse(m_Scale));
        if (Above is { } above)
            m_WorldToLocal = above.WorldToLocal * m_WorldToLocal;
        m_IsInverseCurrent = true;
    }
}
