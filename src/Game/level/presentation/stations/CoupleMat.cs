using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mat under a couple in line, which shows that both want one table. It comes and goes with their signs.</summary>
public sealed class CoupleMat : Component
{
    [Authored] internal SpriteRenderer m_Picture = null!;

    protected override void Enabled() => m_Picture.IsEnabled = false;

    protected override void LateFrame() => m_Picture.IsEnabled =
        SceneObject.Parent!.FindAllBelow<ColourMark>().FindAll(static mark => mark.IsShown).Count > 1;
}
