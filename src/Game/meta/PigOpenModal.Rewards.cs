using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Contents of the piggy bank, in one or two rows.</summary>
public sealed partial class PigOpenModal
{
    private const int MostInOneRow = 4;

    /// <summary>Seconds in which the rewards ignore clicks, which may still be meant for the piggy bank.</summary>
    private const float ReadTime = 0.7f;

    /// <summary>Display of the first reward, copied for each further one.</summary>
    [Authored] internal ItemDisplay m_Item;

    [Authored] internal SceneObject m_RewardsContainer;
    [Authored] internal Animator m_RewardsAnimator;

    /// <summary>
    /// Seconds in which the rewards spread and grow, and their initial fraction of distance and size.
    /// </summary>
    [Authored] internal float m_RewardZoomDelay = 0.3f;
    [Authored] internal float m_RewardInitialZoom = 0.25f;

    private readonly List<ItemQuantity> m_ItemQuantities = [];
    private readonly List<ItemDisplay> m_ItemDisplays = [];
    private bool m_CanClose;
    private float m_TweenDelay;

    public void ShowRewards()
    {
        SceneNodeView.SetActive(m_RewardsContainer, true);
        if (m_Item.ItemIcon == null)
        {
            LetClose();
            return;
        }
        m_RewardsAnimator.Play("Open");
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_rewards_display_flourish");
        Spread(((CanvasTransform)m_Item.SceneObject.Parent!.Transform).Rect.Size, m_Item.ItemIcon.Transform.Rect.Width);
        Tween.Value(() => m_TweenDelay, value => m_TweenDelay = value, 1, m_RewardZoomDelay)
            .BoundTo(this)
            .OnEnd(() => CallLater(nameof(LetClose), ReadTime));
    }

    /// <summary>Merges equal items, keeping the position of the last one.</summary>
    private void Join(IReadOnlyList<ItemQuantity> items)
    {
        m_ItemQuantities.Clear();
        foreach (var item in items)
        {
            var known = m_ItemQuantities.Find(other => (other.type, other.refId) == (item.type, item.refId));
            if (known is not null)
                m_ItemQuantities.Remove(known);
            m_ItemQuantities.Add(known is null ? item : ItemQuantity.Add(item, known.quantity));
        }
    }

    private void AddDisplays()
    {
        m_ItemDisplays.Add(m_Item);
        while (m_ItemDisplays.Count < m_ItemQuantities.Count)
            m_ItemDisplays.Add(
                m_Item.SceneObject.CopyUnder(m_Item.SceneObject.Parent!).GetComponent<ItemDisplay>()!);
        foreach (var (display, item) in m_ItemDisplays.Zip(m_ItemQuantities))
        {
            display.Populate(item);
            // Between two rows is only room for the names.
            if (m_ItemDisplays.Count > MostInOneRow)
                SceneNodeView.SetActive(display.m_EffectLabel, false);
        }
    }

    private void Spread(Vector2 room, float iconWidth)
    {
        // The numbers hang over the lower edge.
        const float betweenRows = 1.14f;
        var count = m_ItemDisplays.Count;
        var inSecond = count > MostInOneRow ? count / 2 : 0;
        var inFirst = count - inSecond;
        var rows = inSecond > 0 ? 2 : 1;
        var cell = Math.Min(iconWidth, Math.Min(room.X / inFirst, room.Y / rows));
        for (var i = 0; i < count; i++)
        {
            var isFirst = i < inFirst;
            var (place, inRow) = isFirst ? (i, inFirst) : (i - inFirst, inSecond);
            var x = (place - (inRow - 1) / 2f) * cell;
            var y = rows == 1 ? 0 : (isFirst ? -cell : cell) * betweenRows / 2;
            var item = m_ItemDisplays[i].Transform;
            item.LocalPosition = new Vector3(x * m_RewardInitialZoom, y, 0);
            item.LocalScale = new Vector3(m_RewardInitialZoom, m_RewardInitialZoom, 1);
            item.TweenScale(cell / iconWidth, m_RewardZoomDelay).BoundTo(this);
            item.TweenLocalPosition(new Vector3(x, y, 0), m_RewardZoomDelay).BoundTo(this);
        }
    }
}
