namespace Marrowick.Server;

[Saved("modals")]
internal sealed class ModalState
{
    /// <summary>False in saves that are older than these windows.</summary>
    public bool IsNewcomer { get; set; }

    /// <summary>The ids of those that the player has answered or closed.</summary>
    public List<int> Done { get; set; } = [];

    /// <summary>What he has said, by the ids of the questions: the ids of his answers.</summary>
    public Dictionary<int, int[]> Answers { get; set; } = [];
}
