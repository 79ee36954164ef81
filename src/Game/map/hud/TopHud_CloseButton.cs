using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes the screen that the bar belongs to.</summary>
public sealed class TopHud_CloseButton : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal Button m_Button;

    /// <summary>Stands before the cross where the screen is on the way to another one.</summary>
    [Authored] internal ButtonAdv? m_WayOn;

    /// <summary>Width of both buttons.</summary>
    [Authored] internal float m_WidthOfWayOn;

    /// <summary>Set by that screen.</summary>
    public Action? ButtonAction { get; set; }

    public void EnableInput(bool enable)
    {
        m_Button.IsInteractable = enable || RewardsModal.IsSeenBelow(SceneObject.Scene);
        if (m_WayOn != null)
            m_WayOn.IsInteractable = m_Button.IsInteractable;
    }

    /// <summary>Adds a button that says where it leads.</summary>
    /// <param name="name">Writes its text.</param>
    public void ShowWayOn(StaticCurrencyHud bar, Action<Label> name)
    {
        if (m_WayOn == null || m_RootRect == null)
            return;
        m_WayOn.SceneObject.IsActive = true;
        name(m_WayOn.SceneObject.FindBelow<Label>(withInactive: true)!);
        // The bar grows to the left.
        var growth = m_WidthOfWayOn - m_RootRect.Size.X;
        var row = bar.ContentRect;
        row.SizeDelta += new Vector2(growth, 0);
        row.AnchoredPosition -= new Vector2(growth * (1 - row.Pivot.X), 0);
        m_RootRect.SetSize(Axis.Horizontal, m_WidthOfWayOn);
        ((CanvasTransform)m_Button.Transform).AnchoredPosition += new Vector2(growth, 0);
        bar.MarkLayoutDirty();
    }

    public void OnTapped()
    {
        if (ShouldAllowGeneralMapButtonTaps(allowWhenGlobalStoreOpening: true))
            InvokeUtils.ProtectedInvoke(ButtonAction);
    }
}
