namespace Marrowick.Engine;

/// <summary>
/// Sounds that come and go together. Their clips are assets of their own, in the same bundle or another.
/// </summary>
public sealed class SoundBank : DataAsset
{
    public List<SoundEvent> Events = [];
}
