/*
 * Holds a note shown in the graph, with its first line as the title.
 */
namespace Marrowick.Game;

/// <summary>Comment for authors.</summary>
public sealed class CommentNode : BaseNode
{
    private const int MaxTitleLength = 70;

    public string commentString = "";

    public override string WindowTitle
    {
        get
        {
            // Longer lines are cut to 70 characters, without an ellipsis.
            var line = commentString.Split('\n')[0];
            return $"<color=#88ff88>{(line.Length > MaxTitleLength ? line[..MaxTitleLength] : line)}</color>";
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCommentNode(this);
}
