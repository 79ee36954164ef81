namespace Marrowick.Game;

/// <summary>Shows or hides black bars above and below the picture, which mark a passage without player input.</summary>
public sealed class LetterboxNode : BaseNode
{
    public LetterboxOnOff letterboxOnOff;
    public bool instant;

    /// <summary>Shows the whole picture. The passage can be skipped all the same.</summary>
    public bool hasNoBars;

    public enum LetterboxOnOff
    {
        ON = 0,
        OFF = 1,
    }

    public override string WindowTitle => $"Letterbox: {letterboxOnOff}{(instant ? " instantly" : "")}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeLetterboxNode(this);
}
