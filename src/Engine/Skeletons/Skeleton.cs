using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// An instance of a skeleton. Its pose is calculated anew in each frame: from rest, then by clips, then by code before
/// drawing.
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

    /// <summary>Cached picture of each slot, with the name under which it was found.</summary>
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

    /// <summary>Null for the default pictures only.</summary>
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
    /// A value of a bone in the space of its parent, or of a slot's colour. Changes hold until the next frame; call
    /// <see cref="Place"/> to apply them to the bones.
    /// </summary>
    public ref float this[int target, SkeletonValue value] => ref m_Values[PlaceOf(target, value)];

    /// <summary>Returns the matrix from the space of a bone to that of the skeleton.</summary>
    public ref readonly Matrix3x2 PlaceOf(int bone) => ref m_Places[bone];

    /// <summary>Sets the default picture of a slot, which clips can override; "" for none.</summary>
    public void Show(string slot, string picture)
    {
        if (Data.FindSlot(slot) is >= 0 and var place)
            m_RestPictures[place] = m_PictureNames[place] = picture;
    }

    /// <summary>Sets the default colour of a slot, which clips can modify.</summary>
    public void SetColour(string slot, Colour colour)
    {
        if (Data.FindSlot(slot) is not (>= 0 and var place))
            return;
        TakeColour(place, colour);
        m_Rest.AsSpan(PlaceOf(place, SkeletonValue.Red), SlotValues)
            .CopyTo(m_Values.AsSpan(PlaceOf(place, SkeletonValue.Red)));
    }

    /// <summary>Restores the default pictures of all slots, using the current skin.</summary>
    public void ResetSlots()
    {
        for (var slot = 0; slot < Data.Slots.Length; slot++)
        {
            m_RestPictures[slot] = m_PictureNames[slot] = Data.Slots[slot].Picture;
            TakeColour(slot, Data.Slots[slot].Colour);
        }
        Array.Clear(m_Pictures);
    }

    /// <summary>Calculates the positions of all bones.</summary>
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

    /// <summary>Interpolates between two poses. Bones rotate by the shorter way.</summary>
    /// <param name="turns">Rotation of each bone in the last frame, so that none changes its direction halfway.</param>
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

    /// <summary>
    /// Returns the index of a slot in the current drawing order, or the number of slots when it does not exist.
    /// </summary>
    internal int PlaceInOrder(string slot) =>
        Array.IndexOf(m_Order, Data.FindSlot(slot)) is >= 0 and var place ? place : m_Order.Length;

    /// <summary>Adds the visible parts to a shape.</summary>
    /// <param name="unit">Length of a world unit in the units of the shape.</param>
    /// <param name="slots">Range of slots in the current drawing order.</param>
    internal void Fill(Shape shape, SkeletonMaterials materials, float unit, Range slots)
    {
        // Prevents parts from shining through others while it fades.
        shape.Overlaps = true;
        foreach (var slot in m_Order.AsSpan(slots))
        {
            if (PictureOf(slot) is not { Sprite: { IsGone: false } sprite } picture)
                continue;
            var colours = m_Values.AsSpan(PlaceOf(slot, SkeletonValue.Red), SlotValues);
            var place = picture.Place * m_Places[Data.Slots[slot].Bone];
            // Skips parts with a scale of 0, which would confuse the choice of the mipmap level for the next ones.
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
