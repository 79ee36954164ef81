namespace Marrowick.Game;

/// <summary>Fetches a bank of sounds, or lets it go. One that the scene has fetched goes with it.</summary>
public sealed class AudioBankLoaderNode : BaseNode
{
    public LoadUnload loadOrUnload;
    public string bankName = "";

    public enum LoadUnload
    {
        Load,
        Unload,
    }

    public override string WindowTitle => $"{loadOrUnload} Audio Bank: <color=white>{bankName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioBankLoaderNode(this);
}
