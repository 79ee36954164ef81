using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A flat area, or a line, that fingers and other objects can meet. It goes with its object: wherever that was put,
/// also on the line before, the next question finds it there.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>In the space of its object.</summary>
    public Vector2 Offset;

    /// <summary>Others pass through it. Queries find it all the same.</summary>
    public bool IsTrigger;

    /// <summary>How much of its speed a body keeps that hits it: 0 nothing, 1 all. The livelier one decides.</summary>
    public float Bounce;

    /// <summary>How much it slows down what slides along it; 0 is ice.</summary>
    public float Friction = 0.4f;

    /// <summary>It counts as a part of the <see cref="CompositeCollider"/> above, not for itself.</summary>
    public bool IsPart;

    private readonly List<ColliderOutline> m_Outlines = [];

    /// <summary>None while nothing can bump into it.</summary>
    internal SimulatedCollider? Simulated { get; set; }

    /// <summary>In the world.</summary>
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

    /// <param name="point">Of the world.</param>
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

    /// <summary>Infinite when one of them is nowhere: a composite without parts.</summary>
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
    /// Greater for what lies further in front: where its object is drawn, or else how near it is. Groups lie in front
    /// of each other as a whole; within one the second key decides.
    /// </summary>
    /// <param name="camera">None: one looks along the z axis.</param>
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

    /// <summary>The way until a ray meets it; none when that misses it.</summary>
    internal float? Cast(Vector2 origin, Vector2 direction)
    {
        var nearest = float.PositiveInfinity;
        foreach (var outline in PlaceOutlines())
            nearest = Math.Min(nearest, outline.Cast(origin, direction));
        return float.IsFinite(nearest) ? nearest : null;
    }

    /// <summary>Adds what the collider consists of, where it is now.</summary>
    internal abstract void AddOutlines(List<ColliderOutline> outlines);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Physics.Add(this);
        else
            SceneObject.Host.Physics.Remove(this);
    }

    /// <summary>Until the next call.</summary>
    internal List<ColliderOutline> PlaceOutlines()
    {
        m_Outlines.Clear();
        AddOutlines(m_Outlines);
        return m_Outlines;
    }
}
