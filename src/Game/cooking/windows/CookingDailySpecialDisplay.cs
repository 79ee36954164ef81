/*
 * Pops up the board when two independent waits are over: the icon has loaded and the delay has
 * passed. Populate starts both, each callback sets its own flag and calls TryToPopupPanel, and the
 * later one plays the animation, so their order does not matter. Without a special for the level,
 * neither wait begins.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Board with the dish that pays double today. It appears once its picture is loaded.</summary>
public sealed class CookingDailySpecialDisplay : Component
{
    private const string Popup = "DailySpecialBoard_Popup";

    [Authored] internal AsyncImageLAF m_Icon;
    [Authored] internal Animator m_Animator;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_PopupDelay = 1.5f;
    [Authored] internal string m_GameplayIconNameSuffix = "_daily_special";

    private bool m_PopupDelayExpired;
    private bool m_IconLoaded;

    protected override void Started() => Populate();

    /// <summary>Returns the supply id of the current level's special, or less than 1.</summary>
    internal static int FindSpecial() => CookingStoreUtils.SwapSupply(
        LevelSelectionController.Instance.GetLevelSelection().path.chapterPath,
        LevelConfigController.Instance.CurrentInitResponse?.DailySpecialSupplyId ?? 0);

    public void Populate()
    {
        var id = FindSpecial();
        if (id < 1 || StaticConfigController.Instance.GetSupplyById(id)?.GetFirstLevel() is not { } level)
            return;
        m_Icon.SetSpriteAsync(
            AssetInfo.AppendSuffixIf(
                level.icon, m_GameplayIconNameSuffix, DLCController.Instance.BundleQueue.Contains),
            IconLoaded);
        DelayedCallbackExecutor.Instance.Add(PopupDelayExpired, m_PopupDelay);
    }

    public void IconLoaded()
    {
        // Loading can end after the board is destroyed or without a sprite. The flag then stays
        // false, so no empty board pops up.
        if (!Live.Exists(this) || m_Icon.NewImageSlot.Sprite == null)
            return;
        m_IconLoaded = true;
        TryToPopupPanel();
    }

    public void PopupDelayExpired()
    {
        m_PopupDelayExpired = true;
        TryToPopupPanel();
    }

    public void TryToPopupPanel()
    {
        // The delayed call is not cancelled on destruction, so it can arrive when this component
        // no longer exists.
        if (this != null && m_IconLoaded && m_PopupDelayExpired)
            m_Animator.Play(Popup);
    }
}
