using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// All colliders at work, and questions about them. Answers hold for where everything is at that moment; triggers
/// count. Each <see cref="RigidBody"/> moves in fixed steps.
/// </summary>
public sealed class Physics
{
    /// <summary>Seconds.</summary>
    public const double StepLength = 0.02;

    private readonly List<Collider> m_Colliders = [];
    private readonly List<ColliderHit> m_Hits = [];
    private readonly List<RigidBody> m_Bodies = [];
    private readonly List<Joint> m_Joints = [];

    /// <summary>Only while there are bodies: taps alone need none.</summary>
    private Simulation? m_Simulation;

    internal Physics() { }

    /// <summary>What every body gains in speed in a second.</summary>
    public Vector2 Gravity { get; set; } = new(0, -9.81f);

    /// <summary>
    /// The first collider that a ray meets. A ray without direction or length asks for the point itself: then the one
    /// that lies in front.
    /// </summary>
    /// <param name="layers">None: all that can be touched.</param>
    public ColliderHit? Cast(
        Vector2 origin, Vector2 direction, float length = float.PositiveInfinity, LayerMask? layers = null)
    {
        CastAll(m_Hits, origin, direction, length, layers);
        ColliderHit? first = m_Hits.Count == 0 ? null : m_Hits[0];
        m_Hits.Clear();
        return first;
    }

    /// <summary>Adds all that a ray meets: near ones first, and of equally near ones those in front.</summary>
    public void CastAll(
        List<ColliderHit> hits, Vector2 origin, Vector2 direction, float length = float.PositiveInfinity,
        LayerMask? layers = null)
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
        CollectionsMarshal.AsSpan(hits)[first..].Sort(static (a, b) => a.Distance != b.Distance
            ? a.Distance.CompareTo(b.Distance)
            : (b.Collider.FrontKeys(), b.Collider.Id).CompareTo((a.Collider.FrontKeys(), a.Collider.Id)));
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

    /// <summary>Colliders may belong to other bodies than before.</summary>
    internal void ForgetOwners() => m_Simulation?.ForgetOwners();

    internal void Step(float seconds)
    {
        if (m_Bodies.Count == 0 && m_Simulation is null)
            return;
        m_Simulation ??= new Simulation(m_Colliders, m_Bodies, m_Joints);
        // Without bodies it takes one more step, in which others hear that nothing touches them any more.
        var isLast = m_Bodies.Count == 0;
        m_Simulation.Step(seconds, Gravity);
        if (!isLast)
            return;
        m_Simulation.End();
        m_Simulation = null;
    }
}
