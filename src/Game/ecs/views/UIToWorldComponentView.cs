namespace Marrowick.Game;

/// <summary>Keeps its object at the screen position of a HUD element.</summary>
public sealed class UIToWorldComponentView : AComponentView<UIToWorldComponent>
{
    public void SyncPosition()
    {
        var (camera, item) = (m_Component.cam, m_Component.UIItem);
        if (camera != null && item != null)
            Transform.Position = camera.ScreenToWorld(item.Position with { Z = 0 }) + m_Component.offset;
    }

    protected override void Enabled() => SyncPosition();
}
