using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A 2D shape for pointer events, queries and collisions. Follows its object at once: queries use the current position.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>In the object's space.</summary>
    public Vector2 Offset;

    /// <summary>Lets others pass through. Queries still find it.</summary>
    public bool IsTrigger;

    /// <summary>
    /// Fraction of its speed that a colliding body keeps. The larger value of the two colliders is used.
    /// </summary>
    public float Bounce;

    /// <summary>Resistance against sliding; 0 for none.</summary>
    public float Friction = 0.4f;

    /// <summary>Belongs to the <see cref="CompositeCollider"/> above it and has no effect of its own.</summary>
    public bool IsPart;

    private readonly List<ColliderOutline> m_Outlines = [];

    /// <summary>Null while it is not part of the simulation.</summary>
    internal SimulatedCollider? Simulated { get; set; }

    /// <summary>In world space.</summary>
    public Box Bounds
    {
        get
        {
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var outline in PlaceOutlines())
            {
                min = Vector2.Min(min, outline.Min);
                max = Vector2.Max(max, outline.Max);
            }
            var place = Transform.Position;
            return min.X > max.X
                ? new Box(place, place)
                : new Box(new Vector3(min, place.Z), new Vector3(max, place.Z));
        }
    }

    /// <param name="point">In world space.</param>
    public bool Contains(Vector2 point)
    {
        if (!IsOn)
            return false;
        foreach (var outline in PlaceOutlines())
        {
            if (outline.Contains(point))
                return true;
        }
        return false;
    }

    /// <summary>Returns infinity when one of them is empty, such as a composite without parts.</summary>
    public ColliderDistance DistanceTo(Collider other)
    {
        var nearest = new ColliderDistance(float.PositiveInfinity, default, default);
        var theirs = other.PlaceOutlines();
        foreach (var outline in PlaceOutlines())
        {
            foreach (var otherOutline in theirs)
            {
                var found = outline.DistanceTo(otherOutline);
                if (found.Distance < nearest.Distance)
                    nearest = found;
            }
        }
        return nearest;
    }

    /// <summary>
    /// Returns sorting keys that are greater for what is further in front, by drawing order or else by distance.
    /// Sorting groups are compared as a whole with the first key, and their members with the second.
    /// </summary>
    /// <param name="camera">Null for a view along the z axis.</param>
    internal (UInt128 Whole, UInt128 Own) FrontKeys(Camera? camera = null)
    {
        var shown = SceneObject.FindBelow<Renderer>();
        var whole = shown;
        for (var around = shown; around is not null; around = SortingGroup.Around(around))
            whole = around;
        return (KeyOf(whole), KeyOf(shown));

        UInt128 KeyOf(Renderer? drawn)
        {
            var place = (drawn is null ? Transform : drawn.Transform).Position;
            var distance = camera is null ? place.Z : camera.SortingDistance(place, camera.View.FromWorld);
            return drawn is null
                ? Drawing.KeyOf(default, 0, distance, 0)
                : Drawing.KeyOf(drawn.SortingLayer, drawn.SortingOrder, distance, drawn.EntryNumber);
        }
    }

    /// <summary>Returns the distance at which a ray hits it, or null.</summary>
    internal float? Cast(Vector2 origin, Vector2 direction)
    {
        var nearest = float.PositiveInfinity;
        foreach (var outline in PlaceOutlines())
            nearest = Math.Min(nearest, outline.Cast(origin, direction));
        return float.IsFinite(nearest) ? nearest : null;
    }

    /// <summary>Adds the outlines of the collider at its current position.</summary>
    internal abstract void AddOutlines(List<ColliderOutline> outlines);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Physics.Add(this);
        else
            SceneObject.Host.Physics.Remove(this);
    }

    /// <summary>Returns outlines that are valid until the next call.</summary>
    internal List<ColliderOutline> PlaceOutlines()
    {
        m_Outlines.Clear();
        AddOutlines(m_Outlines);
        return m_Outlines;
    }
}
