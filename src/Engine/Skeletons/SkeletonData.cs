namespace Marrowick.Engine;

/// <summary>
/// Bones, pictures and animations of a skeleton, shared by all instances. Create it with a <see cref="SkeletonDraft"/>,
/// which explains how.
/// </summary>
public sealed partial class SkeletonData : DataAsset
{
    /// <summary>Parents come before their children.</summary>
    public SkeletonBone[] Bones = [];

    /// <summary>In drawing order, from back to front.</summary>
    public SkeletonSlot[] Slots = [];

    /// <summary>The first one is the default, used for what the others lack.</summary>
    public List<SkeletonSkin> Skins = [];

    public SkeletonClip[] Clips = [];

    public SkeletonEvent[] Events = [];

    public List<SkeletonMix> Mixes = [];

    /// <summary>Default duration of transitions between clips, in seconds. <see cref="Mixes"/> overrides it.</summary>
    public float UsualMix = 0.15f;

    /// <summary>Default material, which a renderer can override. Null for the engine's default.</summary>
    public Material? Material;

    /// <summary>Factor on the size of the skeleton.</summary>
    public float Scale = 1;

    public SkeletonClip? FindClip(string? name)
    {
        foreach (var clip in Clips)
        {
            if (clip.Name == name)
                return clip;
        }
        return null;
    }

    public SkeletonSkin? FindSkin(string? name) => Skins.Find(skin => skin.Name == name);

    public SkeletonEvent? FindEvent(string? name) => Array.Find(Events, happens => happens.Name == name);

    /// <summary>Returns −1 when there is none.</summary>
    public int FindSlot(string name) => Array.FindIndex(Slots, slot => slot.Name == name);

    /// <summary>Returns −1 when there is none.</summary>
    public int FindBone(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    public void SetMix(string from, string to, float seconds)
    {
        Mixes.RemoveAll(mix => mix.From == from && mix.To == to);
        Mixes.Add(new SkeletonMix { From = from, To = to, Seconds = seconds });
    }

    public float GetMix(string from, string to)
    {
        foreach (var mix in Mixes)
        {
            if (mix.From == from && mix.To == to)
                return mix.Seconds;
        }
        return UsualMix;
    }
}
