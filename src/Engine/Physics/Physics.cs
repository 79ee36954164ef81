using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// All enabled colliders, with queries about them. Queries use the current positions and include triggers. Each
/// <see cref="RigidBody"/> moves in fixed steps.
/// </summary>
public sealed class Physics
{
    /// <summary>In seconds.</summary>
    public const double StepLength = 0.02;

    private readonly List<Collider> m_Colliders = [];
    private readonly List<ColliderHit> m_Hits = [];
    private readonly List<RigidBody> m_Bodies = [];
    private readonly List<Joint> m_Joints = [];

    /// <summary>Null while there are no bodies, since pointer events do not need it.</summary>
    private Simulation? m_Simulation;

    internal Physics() { }

    /// <summary>Acceleration of all bodies, in units per second squared.</summary>
    public Vector2 Gravity { get; set; } = new(0, -9.81f);

    /// <summary>
    /// Returns the first collider that a ray hits. A ray without direction or length finds the foremost collider at
    /// that point.
    /// </summary>
    /// <param name="layers">Null for <see cref="LayerMask.Touchable"/>.</param>
    public ColliderHit? Cast(
        Vector2 origin, Vector2 direction, float length = float.PositiveInfinity, LayerMask? layers = null)
    {
        CastAll(m_Hits, origin, direction, length, layers);
        ColliderHit? first = m_Hits.Count == 0 ? null : m_Hits[0];
        m_Hits.Clear();
        return first;
    }

    /// <summary>Adds all colliders that a ray hits: near ones first, and for equal distances the foremost.</summary>
    /// <param name="eye">Camera whose order of drawing decides what is in front. Null to compare depths.</param>
    public void CastAll(
        List<ColliderHit> hits, Vector2 origin, Vector2 direction, float length = float.PositiveInfinity,
        LayerMask? layers = null, Camera? eye = null)
    {
        var first = hits.Count;
        var mask = layers ?? LayerMask.Touchable;
        var isPoint = length == 0 || direction == Vector2.Zero;
        var way = isPoint ? Vector2.Zero : Vector2.Normalize(direction);
        foreach (var collider in m_Colliders)
        {
            if (collider.IsPart || !mask.Has(collider.SceneObject.Layer))
                continue;
            if (isPoint && collider.Contains(origin))
                hits.Add(new ColliderHit(collider, origin, 0));
            else if (!isPoint && collider.Cast(origin, way) is { } distance && distance <= length)
                hits.Add(new ColliderHit(collider, origin + way * distance, distance));
        }
        CollectionsMarshal.AsSpan(hits)[first..].Sort((a, b) => a.Distance != b.Distance
            ? a.Distance.CompareTo(b.Distance)
            : (b.Collider.FrontKeys(eye), b.Collider.Id).CompareTo((a.Collider.FrontKeys(eye), a.Collider.Id)));
    }

    internal void Add(Collider collider) => m_Colliders.Add(collider);

    internal void Remove(Collider collider) => m_Colliders.Remove(collider);

    internal void Add(RigidBody body)
    {
        m_Bodies.Add(body);
        ForgetOwners();
    }

    internal void Remove(RigidBody body)
    {
        m_Bodies.Remove(body);
        ForgetOwners();
    }

    internal void Add(Joint joint) => m_Joints.Add(joint);

    internal void Remove(Joint joint) => m_Joints.Remove(joint);

    /// <summary>Called when colliders may belong to another body than before.</summary>
    internal void ForgetOwners() => m_Simulation?.ForgetOwners();

    internal void Step(float seconds)
    {
        if (m_Bodies.Count == 0 && m_Simulation is null)
            return;
        m_Simulation ??= new Simulation(m_Colliders, m_Bodies, m_Joints);
        // After the last body was removed, one more step reports the end of its contacts.
        var isLast = m_Bodies.Count == 0;
        m_Simulation.Step(seconds, Gravity);
        if (!isLast)
            return;
        m_Simulation.End();
        m_Simulation = null;
    }
}
