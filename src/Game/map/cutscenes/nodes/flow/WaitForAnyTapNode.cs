using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Waits until the player taps the screen anywhere, and may say something meanwhile.</summary>
public sealed class WaitForAnyTapNode : BaseNode
{
    /// <summary>The id of a text, or the text itself.</summary>
    public NodeParam textString = new(BindingType.String);

    public Colour textColor = Colour.White;

    /// <summary>In shares of the screen, from below left.</summary>
    public NodeParam textPosition = new(BindingType.Vector2, 0, 0);

    public override string WindowTitle => "Wait for any Tap";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeWaitForAnyTapNode(this);
}
