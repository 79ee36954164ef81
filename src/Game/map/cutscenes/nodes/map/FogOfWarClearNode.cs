/*
 * Names the root object of the fog; the RuntimeFogOfWarClearNode created here attaches the
 * component that animates it out.
 */
namespace Marrowick.Game;

/// <summary>Clears a bank of fog.</summary>
public sealed class FogOfWarClearNode : BaseNode
{
    public NodeParam fogOfWarRootParam = new(BindingType.GameObject);

    public override string WindowTitle => $"Clear Fog of War from: {fogOfWarRootParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFogOfWarClearNode(this);
}
