using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names a bank of sounds.</summary>
public sealed class AudioBankRef : Component
{
    public SoundBank? audioBankReference;
}
