using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Covers an item and shows its name and effect when tapped. Hidden for items without an effect.</summary>
public sealed class ItemInfoButton : Component
{
    private const string TooltipTemplate = "Prefabs/Tooltip";

    private const float SecondsToRead = 4;

    private string m_Text = "";
    private Tooltip? m_Tooltip;
    private bool m_IsOpen;

    /// <summary>Whether the press that is still going on has closed the tooltip.</summary>
    private bool m_HasClosed;

    public void SetItem(ItemQuantity? item)
    {
        var effect = item?.GetEffect() ?? "";
        m_Text = $"<b>{StringUtils.FirstToUpper(item?.GetName(displayQuantity: false))}</b>\n{effect}";
        SceneObject.IsActive = effect.Length > 0;
        HoverHint.SetText(SceneObject, m_Text);
    }

    /// <summary>
    /// Names a building and says where it will stand, or clothes and says who wears them. Other prizes explain themselves.
    /// </summary>
    public void SetPrize(ItemQuantity? prize)
    {
        var use = prize is { type: AwardableItemType.MapItem }
            ? StringManager.Instance.GetString("EventLevelSelectModal:ForTown")
            : prize?.GetEffect();
        m_Text = $"<b>{StringUtils.FirstToUpper(prize?.GetName(displayQuantity: false))}</b>\n{use}";
        SceneObject.IsActive = prize is { type: AwardableItemType.MapItem or AwardableItemType.CharacterSkin };
        // Nothing else about the picture says that it can be clicked.
        HoverHint.SetText(SceneObject, m_Text);
    }

    public void Show()
    {
        if (m_HasClosed)
            return;
        if (m_Tooltip == null)
            m_Tooltip = MakeTooltip();
        if (m_Tooltip == null)
            return;
        m_Tooltip.SceneObject.SiblingIndex = int.MaxValue;
        m_Tooltip.Display(m_Text);
        m_IsOpen = true;
        // It would take a click that is meant for something else.
        SceneNodeView.SetActive(m_Tooltip.m_DismissButton, false);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    /// <summary>Closes the tooltip with the next press anywhere, such as when the player scrolls.</summary>
    protected override void Frame()
    {
        if (Runtime.Input.Touches is not [{ Phase: TouchPhase.Began }, ..])
            return;
        m_HasClosed = m_IsOpen && m_Tooltip != null && m_Tooltip.IsOpen;
        m_IsOpen = false;
        if (m_HasClosed)
            m_Tooltip!.DismissTooltip();
    }

    protected override void Disabled()
    {
        m_IsOpen = m_HasClosed = false;
        if (m_Tooltip != null)
            m_Tooltip.SceneObject.Destroy();
    }

    private Tooltip? MakeTooltip()
    {
        // Without a layer of its own the tooltip would be cut off by lists and covered by neighbours.
        var canvas = SceneObject.FindAbove<Canvas>();
        if (SceneObject.FindAbove<TooltipParentController>() == null && canvas != null)
            canvas.SceneObject.AddComponent<TooltipParentController>();
        var tooltip = Tooltip.Create(Runtime.Bundles.BuiltIn.Load<SceneObject>(TooltipTemplate), SceneObject);
        if (tooltip != null)
            tooltip.m_AutodismissDelay = SecondsToRead;
        return tooltip;
    }
}
