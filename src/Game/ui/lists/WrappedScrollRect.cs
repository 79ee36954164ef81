using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// List of any length that uses only enough objects for one screen. Items scrolled out at one end are moved to the
/// other and bound to new entries. The content needs an <see cref="AWrappedLayoutGroup"/>.
/// </summary>
public class WrappedScrollRect : ScrollView
{
    /// <summary>Template of all items.</summary>
    [Authored] internal WrappedScrollRectListItem m_ListItem;

    private readonly List<WrappedScrollRectListItem> m_PooledListItems = [];
    private AWrappedLayoutGroup? m_ContentLayout;
    private Action<WrappedScrollRectListItem, int>? m_DataBindingCallback;
    private Action<WrappedScrollRectListItem>? m_ItemInitializeCallback;

    /// <summary>Number of rows scrolled out at the start; columns in a horizontal list.</summary>
    private int m_TimesWrapped;

    private int m_DataCount;

    /// <param name="dataBindingCallback">Makes an item show the entry with an index.</param>
    /// <param name="itemInitializeCallback">Called once for each new item.</param>
    public void Initialize(
        Action<WrappedScrollRectListItem, int> dataBindingCallback,
        Action<WrappedScrollRectListItem>? itemInitializeCallback = null,
        int initialDataCount = 0)
    {
        m_DataBindingCallback = dataBindingCallback;
        m_ItemInitializeCallback = itemInitializeCallback;
        m_TimesWrapped = 0;
        m_ContentLayout = Content!.GetComponent<AWrappedLayoutGroup>()!;
        m_ContentLayout.Initialize(
            MovesHorizontally ? Axis.Horizontal : Axis.Vertical,
            m_ListItem,
            (Viewport != null ? Viewport : Transform).Size);
        if (m_ListItem.SceneObject.Parent == Content.SceneObject)
            m_ListItem.SceneObject.IsActive = false;
        if (initialDataCount > 0)
            SetDataCount(initialDataCount);
    }

    /// <summary>Binds all visible items again, so call it when entries have changed, too.</summary>
    public void SetDataCount(int dataCount)
    {
        if (m_ContentLayout == null)
            return;
        m_DataCount = dataCount;
        while (m_PooledListItems.Count < m_ContentLayout.TotalItemCount)
            AddItem();
        m_ContentLayout.UpdateRectSizeToFitContent(dataCount);
        UpdateTimesWrapped(Content!.AnchoredPosition);
        UpdateListItems();
    }

    /// <summary>Scrolls the entry to the start of the view.</summary>
    public void ScrollToIndex(int index)
    {
        if (m_ContentLayout == null)
            return;
        var way = m_ContentLayout.ItemSizeAlongScrollAxis * index;
        MoveContentTo(MovesHorizontally ? new Vector2(-way, 0) : new Vector2(0, way));
    }

    /// <summary>Call once a frame if the items need updates.</summary>
    public void TickUpdate()
    {
        foreach (var item in m_PooledListItems)
        {
            if (item.IsVisible)
                item.TickUpdate();
        }
    }

    /// <summary>Destroys all items. The list can be initialized again.</summary>
    public void Shutdown()
    {
        foreach (var item in m_PooledListItems)
        {
            item.Shutdown();
            item.SceneObject.Destroy();
        }
        m_PooledListItems.Clear();
        m_DataBindingCallback = null;
        m_ItemInitializeCallback = null;
        (m_TimesWrapped, m_DataCount) = (0, 0);
    }

    protected override void MoveContent(Vector2 anchoredPosition)
    {
        const float hair = 1e-10f;
        if (m_ContentLayout == null || Content == null)
            return;
        var place = Content.AnchoredPosition;
        if (MovesHorizontally)
            place.X = anchoredPosition.X;
        if (MovesVertically)
            place.Y = anchoredPosition.Y;
        if (Vector2.DistanceSquared(place, Content.AnchoredPosition) < hair)
            return;
        if (UpdateTimesWrapped(place))
            UpdateListItems();
        Content.AnchoredPosition = place;
    }

    /// <summary>Returns whether the items now show other entries.</summary>
    private bool UpdateTimesWrapped(Vector2 place)
    {
        var way = MovesHorizontally ? -place.X : place.Y;
        var timesWrapped = Math.Max(0, (int)MathF.Floor(way / m_ContentLayout!.ItemSizeAlongScrollAxis));
        if (timesWrapped == m_TimesWrapped)
            return false;
        m_TimesWrapped = timesWrapped;
        m_ContentLayout.SetTimesWrapped(timesWrapped);
        return true;
    }

    private void AddItem()
    {
        var item = m_ListItem.SceneObject.CopyUnder(Content!.SceneObject).GetComponent<WrappedScrollRectListItem>()!;
        m_ItemInitializeCallback?.Invoke(item);
        item.SceneObject.IsActive = true;
        m_PooledListItems.Add(item);
    }

    private void UpdateListItems()
    {
        for (var i = 0; i < m_PooledListItems.Count; i++)
        {
            var (item, index) = (m_PooledListItems[i], m_ContentLayout!.GetWrappedIndex(i));
            item.SetVisible(index < m_DataCount);
            if (index < m_DataCount)
                m_DataBindingCallback?.Invoke(item, index);
        }
    }
}
