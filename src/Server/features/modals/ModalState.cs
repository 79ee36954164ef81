namespace Marrowick.Server;

[Saved("modals")]
internal sealed class ModalState
{
    /// <summary>False in saves from before these windows existed.</summary>
    public bool IsNewcomer { get; set; }

    /// <summary>Ids of windows that the player has answered or closed.</summary>
    public List<int> Done { get; set; } = [];

    /// <summary>Ids of the chosen answers by question id.</summary>
    public Dictionary<int, int[]> Answers { get; set; } = [];
}
