using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Marrowick.Engine;

/// <summary>
/// The physics library's counterpart of an object: one with a <see cref="RigidBody"/>, or a static collider without
/// one.
/// </summary>
internal sealed class SimulatedBody
{
    private readonly World m_World;
    private readonly Transform? m_Owner;

    /// <summary>Position and angle (in degrees) of the object after the last update.</summary>
    private Vector2 m_Place;
    private float m_Angle;

    /// <summary>Its placement at that time: while it is the same, the angle need not be calculated again.</summary>
    private Matrix4x4 m_ToWorld;

    /// <summary>Velocity after the last step. When the component's value differs, code has changed it.</summary>
    private Vector2 m_Velocity;
    private float m_AngularVelocity;
    private (Vector2 Place, float Rotation) m_Reported;
    private float m_Mass;

    /// <param name="owner">Null for the world itself, to which joints can be attached.</param>
    /// <param name="rigid">Null for a static body.</param>
    public SimulatedBody(World world, Transform? owner, RigidBody? rigid)
    {
        m_World = world;
        m_Owner = owner;
        Rigid = rigid;
        if (owner is not null)
            (m_Place, m_Angle) = (owner.Position.AsVector2(), owner.FlatAngle);
        var rotation = rigid is null ? m_Angle : rigid.Rotation;
        Body = world.CreateBody(m_Place.ToPhysics(), float.DegreesToRadians(rotation), KindOf(rigid));
        m_Reported = (m_Place, Body.Rotation);
    }

    public Body Body { get; }

    public RigidBody? Rigid { get; }

    /// <summary>Converts a point from the space of its object, which may be scaled.</summary>
    public Vector2 ToBody(Vector2 point) => m_Owner is null ? point : point * m_Owner.Scale.AsVector2();

    /// <summary>Requests a new distribution of the mass, after its colliders have changed.</summary>
    public void MarkMass() => m_Mass = 0;

    /// <summary>Called before a step: applies changes by code to the simulation.</summary>
    public void Follow(Vector2 gravity)
    {
        if (Body.BodyType != KindOf(Rigid))
        {
            Body.BodyType = KindOf(Rigid);
            MarkMass();
        }
        if (Body.FixedRotation != Rigid!.FreezesRotation)
            Body.FixedRotation = Rigid.FreezesRotation;
        (Body.LinearDamping, Body.AngularDamping) = (Rigid.Drag, Rigid.AngularDrag);
        Body.IsBullet = Rigid.IsFast;
        if (m_Mass != Rigid.Mass)
            Weigh(Rigid.Mass);

        if (m_Velocity != Rigid.Velocity)
            Body.LinearVelocity = Rigid.Velocity.ToPhysics();
        if (m_AngularVelocity != Rigid.AngularVelocity && !Rigid.FreezesRotation)
            Body.AngularVelocity = float.DegreesToRadians(Rigid.AngularVelocity);
        if (Rigid.WantsAwake is { } isAwake)
            Body.Awake = isAwake;
        Rigid.WantsAwake = null;
        if (Rigid.Force != Vector2.Zero)
            Body.ApplyForce(Rigid.Force.ToPhysics());
        Rigid.Force = Vector2.Zero;
        Body.IgnoreGravity = Rigid.GravityFactor != 1;
        if (Body.IgnoreGravity && Body.Awake)
            Body.ApplyForce((gravity * Rigid.GravityFactor * Body.Mass).ToPhysics());
    }

    /// <summary>Called after a step: moves the object to the simulated position.</summary>
    public void Report()
    {
        if (Rigid!.FreezesX || Rigid.FreezesY)
            Hold(Rigid.FreezesX, Rigid.FreezesY);
        Rigid.Velocity = m_Velocity = Body.LinearVelocity.FromPhysics();
        Rigid.AngularVelocity = m_AngularVelocity = float.RadiansToDegrees(Body.AngularVelocity);
        Rigid.IsAwake = Body.Awake;

        var (place, rotation) = (Body.Position.FromPhysics(), Body.Rotation);
        if (place == m_Reported.Place && rotation == m_Reported.Rotation)
            return;
        m_Owner!.Position = new Vector3(place, m_Owner.Position.Z);
        if (rotation != m_Reported.Rotation)
            Rigid.Rotation = float.RadiansToDegrees(rotation);
        m_Reported = (place, rotation);
        (m_Place, m_Angle, m_ToWorld) = (m_Owner.Position.AsVector2(), m_Owner.FlatAngle, m_Owner.LocalToWorld);
    }

    public void Remove() => m_World.Remove(Body);

    /// <summary>Moves the simulated body to the position of its object.</summary>
    /// <returns>True when the position has changed.</returns>
    public bool FollowPlace()
    {
        if (m_Owner!.LocalToWorld == m_ToWorld)
            return false;
        m_ToWorld = m_Owner.LocalToWorld;
        var (place, angle) = (m_Owner.Position.AsVector2(), m_Owner.FlatAngle);
        if (place == m_Place && angle == m_Angle)
            return false;
        (m_Place, m_Angle) = (place, angle);
        Body.SetTransform(place.ToPhysics(), float.DegreesToRadians(Rigid is null ? angle : Rigid.Rotation));
        m_Reported = (Body.Position.FromPhysics(), Body.Rotation);
        Body.Awake = true;
        // Wakes bodies that lay on it and may fall now.
        for (var touched = Body.ContactList; touched is not null; touched = touched.Next)
            touched.Other.Awake = true;
        return true;
    }

    private void Hold(bool x, bool y)
    {
        var (place, velocity) = (Body.Position, Body.LinearVelocity);
        if (x)
            (place.X, velocity.X) = (m_Place.X, 0);
        if (y)
            (place.Y, velocity.Y) = (m_Place.Y, 0);
        if (place != Body.Position)
            Body.SetTransformIgnoreContacts(ref place, Body.Rotation);
        if (velocity != Body.LinearVelocity)
            Body.LinearVelocity = velocity;
    }

    /// <summary>Distributes the mass evenly over all colliders.</summary>
    private void Weigh(float mass)
    {
        m_Mass = mass;
        if (Body.BodyType != BodyType.Dynamic)
            return;
        SetDensity(1);
        SetDensity(mass / Body.Mass);
        // Open lines have no area and so no mass.
        if (MathF.Abs(Body.Mass - mass) > mass / 1000)
            Body.Mass = mass;
    }

    private void SetDensity(float density)
    {
        foreach (var fixture in Body.FixtureList)
            fixture.Shape.Density = density;
        Body.ResetMassData();
    }

    private static BodyType KindOf(RigidBody? rigid) => rigid?.Kind switch
    {
        BodyKind.Dynamic => BodyType.Dynamic,
        BodyKind.Kinematic => BodyType.Kinematic,
        _ => BodyType.Static,
    };
}
