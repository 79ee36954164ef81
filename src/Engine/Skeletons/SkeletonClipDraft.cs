using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Creates a clip from key poses. The movement is smooth and slows down only where a part turns back, unless a pose has
/// its own <see cref="Ease"/>.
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

    /// <summary>Rotates a bone, in degrees counter-clockwise relative to rest.</summary>
    public SkeletonClipDraft Turn(string bone, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.Angle, m_Figure.FindBone(bone), poses, static angle => angle);

    /// <summary>Moves a bone relative to rest, in the space of its parent.</summary>
    public SkeletonClipDraft Move(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.X, SkeletonValue.Y, m_Figure.FindBone(bone), poses);

    /// <summary>Scales width and height equally.</summary>
    public SkeletonClipDraft Scale(string bone, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.ScaleX, m_Figure.FindBone(bone), poses, static size => size)
            .Set(SkeletonValue.ScaleY, m_Figure.FindBone(bone), poses, static size => size);

    /// <summary>Scales width and height separately.</summary>
    public SkeletonClipDraft Squash(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.ScaleX, SkeletonValue.ScaleY, m_Figure.FindBone(bone), poses);

    /// <summary>Skews both axes of a bone, in degrees.</summary>
    public SkeletonClipDraft Shear(string bone, params ReadOnlySpan<Pose<Vector2>> poses) =>
        SetBoth(SkeletonValue.ShearX, SkeletonValue.ShearY, m_Figure.FindBone(bone), poses);

    /// <summary>Changes the opacity of a slot.</summary>
    public SkeletonClipDraft Fade(string slot, params ReadOnlySpan<Pose<float>> poses) =>
        Set(SkeletonValue.Alpha, m_Figure.FindSlot(slot), poses, static alpha => alpha);

    public SkeletonClipDraft Tint(string slot, params ReadOnlySpan<Pose<Colour>> poses)
    {
        var place = m_Figure.FindSlot(slot);
        return Set(SkeletonValue.Red, place, poses, static colour => colour.R)
            .Set(SkeletonValue.Green, place, poses, static colour => colour.G)
            .Set(SkeletonValue.Blue, place, poses, static colour => colour.B)
            .Set(SkeletonValue.Alpha, place, poses, static colour => colour.A);
    }

    /// <summary>Changes the picture of a slot at the given times; "" for none.</summary>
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
    /// Sets the drawing order of some slots from this time on, from back to front. They only change places with each
    /// other.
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

    /// <summary>Raises an event, for example when a foot touches the ground.</summary>
    public SkeletonClipDraft Call(float milliseconds, string happens, float number = 0, string text = "")
    {
        var place = m_Figure.FindEvent(happens);
        m_Calls.Add(new SkeletonCall { Time = Seconds(milliseconds), Event = place, Number = number, Text = text });
        return this;
    }

    /// <summary>Sets a minimum length.</summary>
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

    /// <summary>Wraps the time in a loop; otherwise extends the clip.</summary>
    private float Seconds(float milliseconds)
    {
        if (m_LoopLength > 0)
            milliseconds -= MathF.Floor(milliseconds / m_LoopLength) * m_LoopLength;
        else
            m_Length = Math.Max(m_Length, milliseconds);
        return milliseconds / 1000;
    }
}
