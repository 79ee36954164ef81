namespace Marrowick.Game;

/// <summary>Puts its object where an item of the overlay is seen.</summary>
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
