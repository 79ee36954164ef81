/*
 * Accepts only the sign-in content, takes its size from the bounds rectangle and opens the sign-in
 * popup when it is pressed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reminds the player to sign in.</summary>
public sealed class FacebookConnectSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal CanvasTransform m_SlotBoundsRect = null!;

    public IProgressModalSlotContent? Content { get; private set; }

    public Vector2 SlotBounds => m_SlotBoundsRect.SizeDelta;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    /// <summary>
    /// Returns false for any other content, null included, and then keeps what it had.
    /// </summary>
    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not FacebookConnectSlotContent)
            return false;
        Content = content;
        return true;
    }

    public void OnConnectPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        SignInPopup.Open();
    }
}
