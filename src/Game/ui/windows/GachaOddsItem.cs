using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Item of a loot box with its probability.</summary>
public sealed class GachaOddsItem : Component
{
    [Authored] internal ItemDisplay m_ItemDisplay;
    [Authored] internal Label m_ItemOddsLabel;

    /// <param name="odds">1 means certain.</param>
    /// <param name="callback">Receives whether the picture was loaded.</param>
    public void Populate(ItemQuantity itemQuantity, float odds, Action<bool>? callback)
    {
        m_ItemDisplay.SceneObject.IsActive = false;
        m_ItemDisplay.Populate(itemQuantity, (_, success) =>
        {
            if (success)
                SceneNodeView.SetActive(m_ItemDisplay, true);
            InvokeUtils.ProtectedInvoke(callback, success);
        });
        m_ItemOddsLabel.Text =
            (odds < 0.01f ? "<" : "") + StringUtils.FormatPercent(Math.Clamp((int)(odds * 100), 1, 100));
    }
}
