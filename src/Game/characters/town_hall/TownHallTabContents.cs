using Marrowick.Engine;

namespace Marrowick.Game;

public abstract class TownHallTabContents : Component
{
    private TownHallModal? m_TownHallModal;

    protected TownHallModal? Screen
    {
        get
        {
            // The tabs ask for badge counts before their pages are shown.
            if (m_TownHallModal == null)
                m_TownHallModal = SceneObject.FindAbove<TownHallModal>();
            return m_TownHallModal;
        }
    }

    /// <summary>Whether the page can show only what the player owns.</summary>
    public virtual bool HasFilter => true;

    public virtual void OnBuyButtonPressed() { }

    /// <summary>Number of new things on this page.</summary>
    public virtual int GetBadgeCount() => 0;

    public virtual void SelectCategory(int category, object? specificItem) { }

    public virtual void ToggleButtonTapped() { }

    public virtual void OnCloseButtonPressed() { }

    protected static void PlayToggleSound(bool isOn) => AudioManager.Instance.PlaySound(
        isOn ? "event:/sfx/general_ui/tap_generic_transition" : "event:/sfx/store/store_gacha_skip");

    /// <summary>Creates one row per entry, starting at the top.</summary>
    protected static void LayOutRows(PooledScrollRect list, int count, float marginTop = 0)
    {
        if (list.Content == null)
            return;
        var height = list.GetCellHeight();
        list.Content.SetSize(Axis.Vertical, marginTop + height * count);
        list.ClearContents();
        for (var i = 0; i < count; i++)
            list.AddCellPlaceholder(list.Content.ToWorld(new(0, -(marginTop + height * i), 0)));
        list.SetPosition(Axis.Vertical, 1);
        list.RefreshOnSetupDone();
    }

    /// <summary>Uses preloaded rows first.</summary>
    protected static void SeedRows(PooledScrollRect list, SceneObject? cache)
    {
        if (cache == null || list.Content == null)
            return;
        foreach (var row in cache.Children.ToArray())
        {
            row.SetParent(list.Content.SceneObject, keepWorld: false);
            row.Transform.LocalScale = System.Numerics.Vector3.One;
            list.SeedCache(row);
        }
    }

    /// <summary>Hides the selected button and shows the others.</summary>
    protected static void ShowChoice(Button[] buttons, int chosen)
    {
        foreach (var (i, button) in buttons.Index())
        {
            button.IsInteractable = i != chosen;
            SceneNodeView.SetActive(button, i != chosen);
        }
    }

    protected void UpdateBadgeLabel()
    {
        if (Screen != null)
            Screen.UpdateBadgeLabel(this);
    }

    protected void UpdateTitle(string key)
    {
        if (Screen != null)
            Screen.UpdateTitle(key);
    }

    protected void UpdateRightPanel(TownHallCustomizeTab.MapItemAndGroup[]? items)
    {
        if (Screen != null)
            Screen.UpdateRightPanel(items);
    }

    protected void UpdateToggle(bool enabled, bool toggleOn)
    {
        if (Screen != null)
            Screen.UpdateToggle(enabled, toggleOn);
    }

    protected void UpdateProgressCounter(int count, int total)
    {
        if (Screen != null)
            Screen.UpdateCounterLabel(count, total);
    }

    protected void PurchaseMapItem(MapItem item, Action<bool>? callback)
    {
        if (Screen != null)
            Screen.PurchaseMapItem(item, callback);
    }
}
