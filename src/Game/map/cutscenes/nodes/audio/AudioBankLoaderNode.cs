namespace Marrowick.Game;

/// <summary>Loads or unloads a sound bank. A bank loaded here is unloaded when the cutscene ends.</summary>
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
