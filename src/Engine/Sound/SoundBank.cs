namespace Marrowick.Engine;

/// <summary>
/// A group of sound events that are loaded and unloaded together. Their clips are separate assets, in the same bundle
/// or another.
/// </summary>
public sealed class SoundBank : DataAsset
{
    public List<SoundEvent> Events = [];
}
