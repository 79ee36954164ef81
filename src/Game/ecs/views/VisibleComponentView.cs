namespace Marrowick.Game;

/// <summary>For controls and clips to bind to.</summary>
public sealed class VisibleComponentView : AComponentView<VisibleComponent>
{
    public bool GetVisible() => m_Component.isVisible;

    public void SetVisible(bool value) => SceneObject.IsActive = m_Component.isVisible = value;
}
