using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a mesh while this component is enabled, for callers that can only switch components.</summary>
public sealed class MeshRendererEnabler : Component
{
    [Authored] internal MeshRenderer m_Renderer;

    protected override void Enabled() => Show(true);

    protected override void Disabled() => Show(false);

    private void Show(bool isShown) => m_Renderer.IsEnabled = isShown;
}
