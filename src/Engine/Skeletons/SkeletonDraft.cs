using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Creates a skeleton. Lengths are in world units, angles in degrees counter-clockwise, times in milliseconds.
/// <code>
/// var nell = new SkeletonDraft();
/// // Bones, parents first, each with the position of its joint in the parent's space.
/// nell.Bone("hips", "", new(0, 0.7f)).Bone("torso", "hips").Bone("head", "torso", new(0, 0.5f))
///     .Bone("arm", "torso", …);
/// // Slots, from back to front, with their default sprites. A sprite's pivot is at the joint.
/// nell.Slot("torso", "torso", kit.SpriteOf("nell-torso")).Slot("face", "head", kit.SpriteOf("nell-face-calm"));
/// // Further pictures for slots, either for all skins or for one.
/// nell.Picture("face", "cross", kit.SpriteOf("nell-face-cross"));
/// nell.Picture("torso", "torso", kit.SpriteOf("nell-coat"), skin: "winter");
/// // Animations, as key poses. Bones that are not mentioned stay at rest.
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

    /// <summary>Default duration of transitions between clips, in milliseconds.</summary>
    public float UsualMix { get; set; } = 150;

    public bool HasPicture(string slot, string name) => HasPicture(FindSlot(slot), name);

    internal int SlotCount => m_Slots.Count;

    /// <param name="parent">Name of an existing bone; "" for a root.</param>
    /// <param name="joint">Position of the joint in the space of the parent.</param>
    /// <param name="angle">Angle at rest, to which clips are relative.</param>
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

    /// <summary>Adds a slot in front of all existing ones.</summary>
    /// <param name="sprite">Default picture, with the name of the slot. Null for none.</param>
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

    /// <summary>Adds a picture that a slot can show; see <see cref="SkeletonClipDraft.Show"/>.</summary>
    /// <param name="skin">
    /// Skin to which it belongs. In that skin it replaces the default picture with the same name.
    /// </param>
    /// <param name="position">Position of the sprite's pivot relative to the joint.</param>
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

    /// <summary>Reserves a name for a picture that is set at run time, such as clothes.</summary>
    /// <param name="name">The name of the slot makes the picture visible at rest.</param>
    /// <param name="skin">Skin to which these sprites belong.</param>
    public SkeletonDraft Room(string slot, string name, string skin)
    {
        var place = FindSlot(slot);
        if (name == slot)
            m_Slots[place].Picture = name;
        SkinOf(skin).Set(new SkeletonPicture { Slot = place, Name = name });
        return this;
    }

    /// <summary>Adds an animation that plays once and ends with its last pose.</summary>
    public SkeletonClipDraft Clip(string name) => Add(name, 0);

    /// <summary>
    /// Adds a looping animation. Times beyond its length wrap around, so that delayed movements can be written as they
    /// are.
    /// </summary>
    public SkeletonClipDraft Loop(string name, float milliseconds) => Add(name, milliseconds);

    /// <summary>Sets the duration of the transition between two clips, instead of the default.</summary>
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
