namespace Marrowick.Engine;

/// <summary>
/// What a figure consists of and how it can move; shared by all that show it. Written with a
/// <see cref="SkeletonDraft"/>, which tells how.
/// </summary>
public sealed partial class SkeletonData : DataAsset
{
    /// <summary>Parents before their children.</summary>
    public SkeletonBone[] Bones = [];

    /// <summary>From back to front.</summary>
    public SkeletonSlot[] Slots = [];

    /// <summary>The first one is there for whatever the others lack.</summary>
    public List<SkeletonSkin> Skins = [];

    public SkeletonClip[] Clips = [];

    public SkeletonEvent[] Events = [];

    public List<SkeletonMix> Mixes = [];

    /// <summary>Seconds in which one clip goes over into another, unless <see cref="Mixes"/> tell otherwise.</summary>
    public float UsualMix = 0.15f;

    /// <summary>With what it is drawn, unless its renderer says otherwise. None: the plain one.</summary>
    public Material? Material;

    /// <summary>A factor for the whole figure.</summary>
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

    /// <summary>−1 when there is none.</summary>
    public int FindSlot(string name) => Array.FindIndex(Slots, slot => slot.Name == name);

    /// <summary>−1 when there is none.</summary>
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
