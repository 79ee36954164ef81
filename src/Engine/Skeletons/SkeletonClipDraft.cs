using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Writes one movement of a figure, in key poses. A part goes smoothly through its poses and slows down only where it
/// turns back, unless a pose names the <see cref="Ease"/> of the way to it.
/// </summary>
public sealed class SkeletonClipDraft
{
    private readonly SkeletonDraft m_Figure;
    private readonly float m_LoopLength;
    private readonly List<SkeletonTrack> m_Tracks = [];
    private readonly List<SkeletonChange> m_Changes = [];
    private readonly List<SkeletonOrder> m_Orders = [];
    private readonly List<SkeletonCall> m_Calls = [];
    private float m_Length;

    internal SkeletonClipDraft(SkeletonDraft figure, string name, float loopLength)
    {
        m_Figure = figure;
        Name = name;
        m_LoopLength = m_Length = loopLength;
    }

    public string Name { get; }

    /// <summary>Degrees against the clock, counted from rest.</summary>
    public SkeletonClipDraft Turn(string bone, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.Angle, m_Figure.FindBone(bone), poses, static angle => angle);

    /// <summary>Counted from rest, in the space of the parent.</summary>
    public SkeletonClipDraft Move(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.X, SkeletonValue.Y, m_Figure.FindBone(bone), poses);

    /// <summary>Width and height alike, as factors.</summary>
    public SkeletonClipDraft Scale(string bone, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.ScaleX, m_Figure.FindBone(bone), poses, static size => size)
            .Set(SkeletonValue.ScaleY, m_Figure.FindBone(bone), poses, static size => size);

    /// <summary>Width and height apart, as factors.</summary>
    public SkeletonClipDraft Squash(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.ScaleX, SkeletonValue.ScaleY, m_Figure.FindBone(bone), poses);

    /// <summary>Degrees by which each axis of the bone leans.</summary>
    public SkeletonClipDraft Shear(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.ShearX, SkeletonValue.ShearY, m_Figure.FindBone(bone), poses);

    /// <summary>How opaque a slot is.</summary>
    public SkeletonClipDraft Fade(string slot, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.Alpha, m_Figure.FindSlot(slot), poses, static alpha => alpha);

    /// <summary>Multiplied into what a slot shows.</summary>
    public SkeletonClipDraft Tint(string slot, params ReadOnlySpan<Pose<Colour>> poses)
    {
        var place = m_Figure.FindSlot(slot);
        return Set(SkeletonValue.Red, place, poses, static colour => colour.R)
            .Set(SkeletonValue.Green, place, poses, static colour => colour.G)
            .Set(SkeletonValue.Blue, place, poses, static colour => colour.B)
            .Set(SkeletonValue.Alpha, place, poses, static colour => colour.A);
    }

    /// <summary>Other pictures of a slot from some moments on, each until the next; empty for nothing.</summary>
    public SkeletonClipDraft Show(string slot, params ReadOnlySpan<(float Milliseconds, string Picture)> pictures)
    {
        var place = m_Figure.FindSlot(slot);
        foreach (var (time, picture) in pictures)
        {
            if (picture.Length > 0 && !m_Figure.HasPicture(place, picture))
                throw new ArgumentException($"The slot {slot} has no picture {picture}.", nameof(pictures));
            m_Changes.Add(new SkeletonChange { Time = Seconds(time), Slot = place, Picture = picture });
        }
        return this;
    }

    /// <summary>
    /// From this moment on these slots stand in this order, from back to front. They share the places that they have at
    /// rest; all others keep theirs.
    /// </summary>
    public SkeletonClipDraft Order(float milliseconds, params ReadOnlySpan<string> slots)
    {
        var order = Enumerable.Range(0, m_Figure.SlotCount).ToArray();
        var moved = new int[slots.Length];
        for (var i = 0; i < moved.Length; i++)
            moved[i] = m_Figure.FindSlot(slots[i]);
        var places = moved.Order().ToArray();
        for (var i = 0; i < moved.Length; i++)
            order[places[i]] = moved[i];
        m_Orders.Add(new SkeletonOrder { Time = Seconds(milliseconds), Slots = order });
        return this;
    }

    /// <summary>Tells listeners that something happens: a step, a sip, a thing that is handed over.</summary>
    public SkeletonClipDraft Call(float milliseconds, string happens, float number = 0, string text = "")
    {
        var place = m_Figure.FindEvent(happens);
        m_Calls.Add(new SkeletonCall { Time = Seconds(milliseconds), Event = place, Number = number, Text = text });
        return this;
    }

    /// <summary>Lets the movement last at least as long.</summary>
    public SkeletonClipDraft Last(float milliseconds)
    {
        m_Length = Math.Max(m_Length, milliseconds);
        return this;
    }

    internal SkeletonClip Finish() => new()
    {
        Name = Name,
        Duration = m_Length / 1000,
        Tracks = [.. m_Tracks],
        Changes = [.. m_Changes.OrderBy(change => change.Time)],
        Orders = [.. m_Orders.OrderBy(order => order.Time)],
        Calls = [.. m_Calls.OrderBy(call => call.Time)],
    };

    private SkeletonClipDraft SetBoth(
        SkeletonValue first, SkeletonValue second, int target, ReadOnlySpan<Pose<Vector2>> poses) =>
        Set(first, target, poses, static pair => pair.X).Set(second, target, poses, static pair => pair.Y);

    private SkeletonClipDraft Set<TValue>(
        SkeletonValue value, int target, ReadOnlySpan<Pose<TValue>> poses, Func<TValue, float> toNumber)
    {
        if (m_Tracks.Exists(track => track.Value == value && track.Target == target))
            throw new ArgumentException($"{Name} sets the same {value} twice.", nameof(value));
        var numbers = new Pose<float>[poses.Length];
        for (var i = 0; i < numbers.Length; i++)
            numbers[i] =
                new Pose<float>(Seconds(poses[i].Milliseconds) * 1000, toNumber(poses[i].Value), poses[i].Ease);
        m_Tracks.Add(new SkeletonTrack
        {
            Value = value, Target = target, Curve = PoseCurve.Draw(numbers, m_LoopLength),
        });
        return this;
    }

    /// <summary>In a loop times go round; anywhere else they make the clip longer.</summary>
    private float Seconds(float milliseconds)
    {
        if (m_LoopLength > 0)
            milliseconds -= MathF.Floor(milliseconds / m_LoopLength) * m_LoopLength;
        else
            m_Length = Math.Max(m_Length, milliseconds);
        return milliseconds / 1000;
    }
}
