using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names the data of a bank of sounds.</summary>
public sealed class AudioBankRef : Component
{
    public TextAsset? audioBankReference;
}
