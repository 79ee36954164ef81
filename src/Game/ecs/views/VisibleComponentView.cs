namespace Marrowick.Game;

/// <summary>Exposes visibility to data binding and animations.</summary>
public sealed class VisibleComponentView : AComponentView<VisibleComponent>
{
    public bool GetVisible() => m_Component.isVisible;

    public void SetVisible(bool value) => SceneObject.IsActive = m_Component.isVisible = value;
}
