using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes the screen that the bar belongs to.</summary>
public sealed class TopHud_CloseButton : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal Button m_Button;

    /// <summary>Replaces the cross where closing leads on instead of back.</summary>
    [Authored] internal ButtonAdv? m_WayOn;

    [Authored] internal float m_WidthOfWayOn;

    /// <summary>Set by that screen.</summary>
    public Action? ButtonAction { get; set; }

    public void EnableInput(bool enable) =>
        m_Button.IsInteractable = enable || RewardsModal.IsSeenBelow(SceneObject.Scene);

    /// <summary>Replaces the cross with a button that says where closing leads.</summary>
    /// <param name="name">Writes its text.</param>
    public void ShowWayOn(StaticCurrencyHud bar, Action<Label> name)
    {
        if (m_WayOn == null || m_RootRect == null)
            return;
        m_Button.SceneObject.IsActive = false;
        m_WayOn.SceneObject.IsActive = true;
        m_Button = m_WayOn;
        name(m_WayOn.SceneObject.FindBelow<Label>(withInactive: true)!);
        // The bar grows to the left.
        var growth = m_WidthOfWayOn - m_RootRect.Size.X;
        var row = bar.ContentRect;
        row.SizeDelta += new Vector2(growth, 0);
        row.AnchoredPosition -= new Vector2(growth * (1 - row.Pivot.X), 0);
        m_RootRect.SetSize(Axis.Horizontal, m_WidthOfWayOn);
        bar.MarkLayoutDirty();
    }

    public void OnTapped()
    {
        if (ShouldAllowGeneralMapButtonTaps(allowWhenGlobalStoreOpening: true))
            InvokeUtils.ProtectedInvoke(ButtonAction);
    }
}
