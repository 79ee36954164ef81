using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// One figure as it stands now. Its pose is made anew in each frame: from rest, then what its clips say, then whatever
/// is written to it before the next picture.
/// </summary>
public sealed class Skeleton
{
    private const int BoneValues = (int)SkeletonValue.Red;
    private const int SlotValues = (int)SkeletonValue.Alpha - BoneValues + 1;

    private readonly float[] m_Rest;
    private readonly string[] m_RestPictures;
    private readonly float[] m_Values;
    private readonly string[] m_PictureNames;
    private readonly Matrix3x2[] m_Places;

    /// <summary>What was found for which name; looked for again when the slot asks for another.</summary>
    private readonly (string? Name, SkeletonPicture? Picture)[] m_Pictures;

    private SkeletonSkin? m_Skin;
    private int[] m_Order;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        m_Rest = new float[data.Bones.Length * BoneValues + data.Slots.Length * SlotValues];
        m_Values = new float[m_Rest.Length];
        m_RestPictures = new string[data.Slots.Length];
        m_PictureNames = new string[data.Slots.Length];
        m_Pictures = new (string?, SkeletonPicture?)[data.Slots.Length];
        m_Places = new Matrix3x2[data.Bones.Length];
        m_Order = RestOrder = [.. Enumerable.Range(0, data.Slots.Length)];
        for (var bone = 0; bone < data.Bones.Length; bone++)
            TakeRest(data.Bones[bone], m_Rest.AsSpan(bone * BoneValues, BoneValues));
        ResetSlots();
        Rest();
        Place();
    }

    public SkeletonData Data { get; }

    /// <summary>None: the usual pictures alone.</summary>
    public SkeletonSkin? Skin
    {
        get => m_Skin;
        set
        {
            m_Skin = value;
            Array.Clear(m_Pictures);
        }
    }

    internal Span<float> Values => m_Values;

    internal ReadOnlySpan<float> RestValues => m_Rest;

    private int[] RestOrder { get; }

    /// <summary>
    /// One of the numbers of a bone in the space of its parent, or of the colour of a slot. What is written holds until
    /// the next frame; <see cref="Place"/> lets bones follow it.
    /// </summary>
    public ref float this[int target, SkeletonValue value] => ref m_Values[PlaceOf(target, value)];

    /// <summary>From the space of a bone to that of the whole figure.</summary>
    public ref readonly Matrix3x2 PlaceOf(int bone) => ref m_Places[bone];

    /// <summary>What a slot shows whenever no clip says otherwise; empty for nothing.</summary>
    public void Show(string slot, string picture)
    {
        if (Data.FindSlot(slot) is >= 0 and var place)
            m_RestPictures[place] = m_PictureNames[place] = picture;
    }

    /// <summary>The colour of a slot, from which clips count.</summary>
    public void SetColour(string slot, Colour colour)
    {
        if (Data.FindSlot(slot) is not (>= 0 and var place))
            return;
        TakeColour(place, colour);
        m_Rest.AsSpan(PlaceOf(place, SkeletonValue.Red), SlotValues)
            .CopyTo(m_Values.AsSpan(PlaceOf(place, SkeletonValue.Red)));
    }

    /// <summary>Slots show again what they did in the beginning, in the skin as it is now.</summary>
    public void ResetSlots()
    {
        for (var slot = 0; slot < Data.Slots.Length; slot++)
        {
            m_RestPictures[slot] = m_PictureNames[slot] = Data.Slots[slot].Picture;
            TakeColour(slot, Data.Slots[slot].Colour);
        }
        Array.Clear(m_Pictures);
    }

    /// <summary>Computes where all bones are.</summary>
    public void Place()
    {
        for (var bone = 0; bone < m_Places.Length; bone++)
        {
            var own = LocalPlace(m_Values.AsSpan(bone * BoneValues, BoneValues));
            var parent = Data.Bones[bone].Parent;
            m_Places[bone] = parent < 0 ? own * Data.Scale : own * m_Places[parent];
        }
    }

    internal static bool IsFactor(SkeletonValue value) => value >= SkeletonValue.ScaleX;

    internal int PlaceOf(int target, SkeletonValue value) => value < SkeletonValue.Red
        ? target * BoneValues + (int)value
        : Data.Bones.Length * BoneValues + target * SlotValues + (int)value - BoneValues;

    /// <summary>Goes from one pose over to another; bones turn the shorter way.</summary>
    /// <param name="turns">The way of each bone in the last frame, so that none changes its mind in the middle.</param>
    internal void Mix(ReadOnlySpan<float> pose, float share, Span<float> turns)
    {
        for (var bone = 0; bone < turns.Length; bone++)
        {
            var values = m_Values.AsSpan(bone * BoneValues, BoneValues);
            var goal = pose.Slice(bone * BoneValues, BoneValues);
            ref var angle = ref values[(int)SkeletonValue.Angle];
            var way = goal[(int)SkeletonValue.Angle] - angle;
            turns[bone] = way - MathF.Round((way - turns[bone]) / 360) * 360;
            var turned = angle + share * turns[bone];
            Mix(values, goal, share);
            angle = turned;
            if (Data.Bones[bone].Jumps)
                goal[..(int)SkeletonValue.Angle].CopyTo(values);
        }
        Mix(m_Values.AsSpan(turns.Length * BoneValues), pose[(turns.Length * BoneValues)..], share);
    }

    internal void Rest()
    {
        m_Rest.CopyTo(m_Values, 0);
        m_RestPictures.CopyTo(m_PictureNames, 0);
        m_Order = RestOrder;
    }

    internal void Show(int slot, string picture) => m_PictureNames[slot] = picture;

    internal void Arrange(int[] slots) => m_Order = slots;

    /// <summary>Where a slot lies in the present order; behind the last one when there is none of that name.</summary>
    internal int PlaceInOrder(string slot) =>
        Array.IndexOf(m_Order, Data.FindSlot(slot)) is >= 0 and var place ? place : m_Order.Length;

    /// <summary>Adds what is to be seen.</summary>
    /// <param name="unit">The length of a unit of the world.</param>
    /// <param name="slots">Which of them, in the present order.</param>
    internal void Fill(Shape shape, SkeletonMaterials materials, float unit, Range slots)
    {
        // While it fades no part may shine through the others.
        shape.Overlaps = true;
        foreach (var slot in m_Order.AsSpan(slots))
        {
            if (PictureOf(slot) is not { Sprite: { IsGone: false } sprite } picture)
                continue;
            var colours = m_Values.AsSpan(PlaceOf(slot, SkeletonValue.Red), SlotValues);
            var place = picture.Place * m_Places[Data.Slots[slot].Bone];
            // What is squashed flat would say nothing about the scale at which the next pictures are drawn.
            if (colours[3] <= 0 || place.GetDeterminant() == 0)
                continue;
            shape.Use(materials.For(slot, sprite.Texture, Data.Slots[slot].Blending), sprite.Texture);
            shape.AddSprite(sprite, place * unit, new Colour(colours[0], colours[1], colours[2], colours[3]));
        }
    }

    private SkeletonPicture? PictureOf(int slot)
    {
        var name = m_PictureNames[slot];
        ref var known = ref m_Pictures[slot];
        if (!ReferenceEquals(known.Name, name))
            known = (name, m_Skin?.Find(slot, name) ?? (Data.Skins is [var usual, ..] ? usual.Find(slot, name) : null));
        return known.Picture;
    }

    private static void Mix(Span<float> values, ReadOnlySpan<float> goal, float share)
    {
        for (var i = 0; i < values.Length; i++)
            values[i] += share * (goal[i] - values[i]);
    }

    private void TakeColour(int slot, Colour colour)
    {
        var values = m_Rest.AsSpan(PlaceOf(slot, SkeletonValue.Red), SlotValues);
        (values[0], values[1], values[2], values[3]) = (colour.R, colour.G, colour.B, colour.A);
    }

    private static void TakeRest(SkeletonBone bone, Span<float> values)
    {
        values[(int)SkeletonValue.X] = bone.Position.X;
        values[(int)SkeletonValue.Y] = bone.Position.Y;
        values[(int)SkeletonValue.Angle] = bone.Angle;
        values[(int)SkeletonValue.ShearX] = bone.Shear.X;
        values[(int)SkeletonValue.ShearY] = bone.Shear.Y;
        values[(int)SkeletonValue.ScaleX] = bone.Scale.X;
        values[(int)SkeletonValue.ScaleY] = bone.Scale.Y;
    }

    private static Matrix3x2 LocalPlace(ReadOnlySpan<float> values)
    {
        var angle = values[(int)SkeletonValue.Angle];
        var (sinX, cosX) = MathF.SinCos(float.DegreesToRadians(angle + values[(int)SkeletonValue.ShearX]));
        var (sinY, cosY) = MathF.SinCos(float.DegreesToRadians(angle + values[(int)SkeletonValue.ShearY]));
        var (width, height) = (values[(int)SkeletonValue.ScaleX], values[(int)SkeletonValue.ScaleY]);
        return new Matrix3x2(
            cosX * width, sinX * width, -sinY * height, cosY * height,
            values[(int)SkeletonValue.X], values[(int)SkeletonValue.Y]);
    }
}
