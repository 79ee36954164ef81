using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Waits for a tap anywhere, optionally showing a text.</summary>
public sealed class WaitForAnyTapNode : BaseNode
{
    /// <summary>Text id, or the text itself.</summary>
    public NodeParam textString = new(BindingType.String);

    public Colour textColor = Colour.White;

    /// <summary>Position on the screen, from (0, 0) at the lower left to (1, 1).</summary>
    public NodeParam textPosition = new(BindingType.Vector2, 0, 0);

    public override string WindowTitle => "Wait for any Tap";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeWaitForAnyTapNode(this);
}
