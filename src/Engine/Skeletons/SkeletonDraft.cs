using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Puts a figure together. Measures are units of the world, y up; degrees go against the clock; times are milliseconds.
/// <code>
/// var nell = new SkeletonDraft();
/// // Bones, from the root outwards, each with its joint in the space of its parent.
/// nell.Bone("hips", "", new(0, 0.7f)).Bone("torso", "hips").Bone("head", "torso", new(0, 0.5f))
///     .Bone("arm", "torso", …);
/// // What is seen, from back to front. The pivot of a sprite lies on the joint.
/// nell.Slot("torso", "torso", kit.SpriteOf("nell-torso")).Slot("face", "head", kit.SpriteOf("nell-face-calm"));
/// // What else a slot can show: by itself, or as long as the figure wears a skin.
/// nell.Picture("face", "cross", kit.SpriteOf("nell-face-cross"));
/// nell.Picture("torso", "torso", kit.SpriteOf("nell-coat"), skin: "winter");
/// // Movements, as key poses. What is not mentioned rests.
/// nell.Loop("Walk", 480).Turn("arm", (0, 25), (240, -25)).Move("hips", (0, default), (120, new(0, 0.03f)), …);
/// nell.Clip("Anger").Show("face", (0, "cross"), (900, "face")).Turn("head", (0, 0), (80, 6), (160, -6), (240, 0));
/// content.BuiltIn.Add("Nell", nell.Finish());
/// </code>
/// </summary>
public sealed class SkeletonDraft
{
    private readonly List<SkeletonBone> m_Bones = [];
    private readonly List<SkeletonSlot> m_Slots = [];
    private readonly List<SkeletonSkin> m_Skins = [new() { Name = "default" }];
    private readonly List<SkeletonClipDraft> m_Clips = [];
    private readonly List<SkeletonEvent> m_Events = [];
    private readonly List<SkeletonMix> m_Mixes = [];

    /// <summary>Milliseconds in which one clip goes over into another.</summary>
    public float UsualMix { get; set; } = 150;

    /// <summary>Whether the slot can show something by that name.</summary>
    public bool HasPicture(string slot, string name) => HasPicture(FindSlot(slot), name);

    internal int SlotCount => m_Slots.Count;

    /// <param name="parent">One that was named before; empty for a bone that hangs on nothing.</param>
    /// <param name="joint">Where it begins and turns, in the space of its parent.</param>
    /// <param name="angle">At rest. Clips count from there.</param>
    /// <param name="jumps">See <see cref="SkeletonBone.Jumps"/>.</param>
    public SkeletonDraft Bone(
        string name, string parent, Vector2 joint = default, float angle = 0, Vector2? scale = null, bool jumps = false)
    {
        if (m_Bones.Exists(bone => bone.Name == name))
            throw new ArgumentException($"There are two bones {name}.", nameof(name));
        m_Bones.Add(new SkeletonBone
        {
            Name = name,
            Parent = parent.Length == 0 ? -1 : FindBone(parent),
            Position = joint,
            Angle = angle,
            Scale = scale ?? Vector2.One,
            Jumps = jumps,
        });
        return this;
    }

    /// <summary>In front of all slots so far.</summary>
    /// <param name="sprite">Seen at rest, and later by the name of the slot. None: the slot is empty at rest.</param>
    public SkeletonDraft Slot(string name, string bone, Sprite? sprite = null, BlendMode blending = BlendMode.Cover)
    {
        if (m_Slots.Exists(slot => slot.Name == name))
            throw new ArgumentException($"There are two slots {name}.", nameof(name));
        m_Slots.Add(new SkeletonSlot
        {
            Name = name, Bone = FindBone(bone), Picture = sprite == null ? "" : name, Blending = blending,
        });
        return sprite == null ? this : Picture(name, name, sprite);
    }

    /// <summary>Something that a slot can show, as <see cref="SkeletonClipDraft.Show"/> calls it.</summary>
    /// <param name="skin">Only while the figure wears it, instead of the picture that always has this name.</param>
    /// <param name="position">Where the pivot of the sprite lies, from the joint.</param>
    public SkeletonDraft Picture(
        string slot, string name, Sprite sprite, string skin = "", Vector2 position = default, float angle = 0,
        Vector2? scale = null)
    {
        SkinOf(skin).Set(new SkeletonPicture
        {
            Slot = FindSlot(slot),
            Name = name,
            Sprite = sprite,
            Position = position,
            Angle = angle,
            Scale = scale ?? Vector2.One,
        });
        return this;
    }

    /// <summary>
    /// Room for a picture that is still to come: something to wear, for example, puts its own sprite there, of any size.
    /// </summary>
    /// <param name="name">That of the slot is also seen at rest.</param>
    /// <param name="skin">Says where such sprites belong.</param>
    public SkeletonDraft Room(string slot, string name, string skin)
    {
        var place = FindSlot(slot);
        if (name == slot)
            m_Slots[place].Picture = name;
        SkinOf(skin).Set(new SkeletonPicture { Slot = place, Name = name });
        return this;
    }

    /// <summary>A movement that happens once and ends with its last pose.</summary>
    public SkeletonClipDraft Clip(string name) => Add(name, 0);

    /// <summary>
    /// A movement without a seam: the last poses lead to the first. Times go round, so that what lags behind can be
    /// written as it comes.
    /// </summary>
    public SkeletonClipDraft Loop(string name, float milliseconds) => Add(name, milliseconds);

    /// <summary>How long one clip takes to go over into another, if not as long as usual.</summary>
    public SkeletonDraft Mix(string from, string to, float milliseconds)
    {
        m_Mixes.Add(new SkeletonMix { From = from, To = to, Seconds = milliseconds / 1000 });
        return this;
    }

    public SkeletonData Finish() => new()
    {
        Bones = [.. m_Bones],
        Slots = [.. m_Slots],
        Skins = [.. m_Skins],
        Clips = [.. m_Clips.Select(clip => clip.Finish())],
        Events = [.. m_Events],
        Mixes = [.. m_Mixes],
        UsualMix = UsualMix / 1000,
    };

    internal int FindBone(string name) => Find(m_Bones.FindIndex(bone => bone.Name == name), "bone", name);

    internal int FindSlot(string name) => Find(m_Slots.FindIndex(slot => slot.Name == name), "slot", name);

    internal int FindEvent(string name)
    {
        var place = m_Events.FindIndex(happens => happens.Name == name);
        if (place >= 0)
            return place;
        m_Events.Add(new SkeletonEvent { Name = name });
        return m_Events.Count - 1;
    }

    internal bool HasPicture(int slot, string name) => m_Skins.Exists(skin => skin.Find(slot, name) is not null);

    private SkeletonClipDraft Add(string name, float loopLength)
    {
        if (m_Clips.Exists(clip => clip.Name == name))
            throw new ArgumentException($"There are two clips {name}.", nameof(name));
        m_Clips.Add(new SkeletonClipDraft(this, name, loopLength));
        return m_Clips[^1];
    }

    private SkeletonSkin SkinOf(string name)
    {
        if (name.Length == 0)
            return m_Skins[0];
        if (m_Skins.Find(skin => skin.Name == name) is { } known)
            return known;
        m_Skins.Add(new SkeletonSkin { Name = name });
        return m_Skins[^1];
    }

    private static int Find(int place, string sort, string name) =>
        place >= 0 ? place : throw new ArgumentException($"There is no {sort} {name}.", nameof(name));
}
