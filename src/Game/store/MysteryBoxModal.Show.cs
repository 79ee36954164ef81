/*
 * Plays what each step of the chest looks and sounds like. Enter calls ShowItem once to open the
 * chest and make the item view, then again for later items, which refill that same view. For the
 * summary, AddSummaryItems builds one transparent view per item and RevealSummaryItem uncovers
 * them one by one. The item list, current index and box number are shared with the state logic,
 * which decides when these methods run.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animation of the chest, its light and its contents.</summary>
public sealed partial class MysteryBoxModal
{
    /// <summary>Maximum number of items in one row.</summary>
    private const int MostInRow = 3;

    /// <summary>Animations per chest and state, played in sequence. The last one loops.</summary>
    private static readonly string[][][] s_BoxAnimName =
    [
        [["chest1_closed_idle"], ["chest1_open", "chest1_open_idle"], ["chest1_tapme"]],
        [["chest2_closed_idle"], ["chest2_open", "chest2_open_idle"], ["chest2_tapme"]],
        [["chest3_closed_idle"], ["chest3_open", "chest3_open_idle"], ["chest3_tapme"]],
    ];

    [Authored] internal Animator m_Animator;
    [Authored] internal CanvasFlashAnimController m_MysteryBoxAnimController;
    [Authored] internal CanvasFlashAnimController m_MysteryBoxLightAnimController;

    /// <summary>Counts the remaining items.</summary>
    [Authored] internal LootBoxCounter m_CTABadge;

    [Authored] internal SceneObject m_MysteryBoxItemPrefab_Regular;
    [Authored] internal SceneObject m_MysteryBoxItemPrefab_SupplyUpgrade;
    [Authored] internal SceneObject m_MysteryBoxItemPrefab_StationUpgrade;
    [Authored] internal SceneObject m_MysteryBoxItemEffect;
    [Authored] internal SceneObject m_MysteryBoxItemTransform;
    [Authored] internal Label m_MysteryBoxInfoDetailText;
    [Authored] internal Label m_MysteryBoxInfoQuantityDescriptionText;
    [Authored] internal Label m_MysteryBoxInfoCountText;
    [Authored] internal Image m_MysteryBoxInfoItemImage;
    [Authored] internal SceneObject m_ItemBarContainer;
    [Authored] internal SceneObject m_CookingStoreBuyAgainButtonRoot;
    [Authored] internal CookingStoreItemSlot m_CookingStoreBuyAgainButtonItemSlot;

    /// <summary>Indexed by <see cref="SummaryItemListLocation"/>.</summary>
    [Authored] internal SceneObject[] m_SummarylItemList = [];

    /// <summary>Indexed by quality.</summary>
    [Authored] internal Material[] m_QualityTextMaterial = [];

    /// <summary>
    /// Filled on entering SummaryItems. If it is still empty at the outro, no summary was shown and
    /// the shorter outro animation is chosen.
    /// </summary>
    private readonly List<MysteryBoxModalItem> m_SummaryItemList = [];
    /// <summary>
    /// Made while the chest opens and reused for the later items.
    /// </summary>
    private MysteryBoxModalItem? m_MysteryBoxItemInstance;

    /// <summary>
    /// The values are the second index into s_BoxAnimName, so their order must match the entries
    /// there.
    /// </summary>
    public enum BoxAnimState
    {
        Closed = 0,
        Open = 1,
        Tapme = 2,
    }

    public enum BoxLightAnimState
    {
        Intro = 0,
        Idle = 1,
    }

    public enum ItemEffectType
    {
        Coins = 0,
        Gems = 1,
        Tickets = 2,
    }

    public enum SummaryItemListLocation
    {
        Top = 0,
        Middle = 1,
        Bottom = 2,
    }

    /// <summary>
    /// Gives the labels to play in sequence, of which the last loops. A rare item with Intro gives
    /// yellow_intro, then yellow_idle; with Idle just yellow_idle. Undefined and common qualities
    /// fall through to pink.
    /// </summary>
    private static string[] GetLightLabels(StaticConfig.QualityType quality, BoxLightAnimState state)
    {
        var colour = quality switch
        {
            StaticConfig.QualityType.kUncommon => "purple",
            StaticConfig.QualityType.kRare => "yellow",
            StaticConfig.QualityType.kEpic => "blue",
            _ => "pink",
        };
        return state == BoxLightAnimState.Intro ? [colour + "_intro", colour + "_idle"] : [colour + "_idle"];
    }

    /// <summary>Coins fly only from coins, so that nobody expects more of them.</summary>
    private static ItemEffectType GetEffect(ItemQuantity item) =>
        item.type != AwardableItemType.Currency || item.refId is >= 3 and <= 6 || item.HasEpisodeCurrency()
        ? ItemEffectType.Tickets
        : item.refId == (int)StaticConfig.CurrencyType.kGold ? ItemEffectType.Gems
        : ItemEffectType.Coins;

    /// <summary>
    /// m_BoxNum must be a valid row of s_BoxAnimName, otherwise the lookup throws.
    /// </summary>
    private void PlayChest(BoxAnimState state) =>
        m_MysteryBoxAnimController.PlaySequence(s_BoxAnimName[m_BoxNum][(int)state], willLoopFinalLabel: true);

    /// <summary>
    /// Shows the item at m_CurrentItemIndex, which the ModalState setter has already moved on. The
    /// first call also opens the chest and creates the item view; later calls just trigger the next
    /// flight.
    /// </summary>
    private void ShowItem(bool isFirst)
    {
        // Counts what is left after this item: with 4 items, index 0 shows 3 and index 3 shows 0,
        // which hides the badge.
        ShowCount(m_Items.Count - m_CurrentItemIndex - 1);
        // Becomes null if the list is empty. The chest still opens then, but nothing is filled in.
        m_CurrentItem = m_Items.ElementAtOrDefault(m_CurrentItemIndex);
        m_MysteryBoxLightAnimController.PlaySequence(
            GetLightLabels(
                m_CurrentItem?.quality ?? default, isFirst ? BoxLightAnimState.Intro : BoxLightAnimState.Idle),
            willLoopFinalLabel: true);
        if (isFirst)
        {
            // The bouncing sound loops since the intro ended, so it has to stop when the chest
            // opens.
            if (m_BounceLoopAudio?.IsPlaying() == true)
                m_BounceLoopAudio.Stop(0);
            Trigger("StartOpen");
            PlayChest(BoxAnimState.Open);
            AudioManager.Instance.PlaySound("event:/sfx/store/mystery_box_tap_open");
            m_MysteryBoxItemInstance = MakeItem(m_CurrentItem, m_MysteryBoxItemTransform);
        }
        else
        {
            Trigger("ShowItem");
            AudioManager.Instance.PlaySound("event:/sfx/store/mystery_box_reward_fly");
        }
        if (m_CurrentItem is null)
            return;
        if (m_MysteryBoxItemInstance != null)
            m_MysteryBoxItemInstance.Populate(m_CurrentItem);
        ShowInfo(m_CurrentItem);
    }

    /// <summary>
    /// Fills the panel below the item. Upgrades do without the panel and keep name and quantity on
    /// the item view itself.
    /// </summary>
    private void ShowInfo(ItemQuantity item)
    {
        var isUpgrade = item.type == AwardableItemType.Upgrade;
        m_Animator.SetFlag("AllowInfoDisplay", !isUpgrade);
        if (isUpgrade)
            return;
        // The panel takes over name and quantity, so the item view must not repeat them.
        if (m_MysteryBoxItemInstance != null)
            m_MysteryBoxItemInstance.HideName();
        // The bar with the quantity is not shown for hearts.
        var name = item.GetName(displayQuantity: item.type == AwardableItemType.CharacterHearts, displayLevel: true) ?? "";
        m_MysteryBoxInfoDetailText.Text = StringUtils.FirstToUpper(name);
        // A quality beyond the array gives null instead of an exception.
        m_MysteryBoxInfoDetailText.Material = m_QualityTextMaterial.ElementAtOrDefault((int)item.quality);
        m_MysteryBoxInfoQuantityDescriptionText.Localize(
            item.type == AwardableItemType.CollectionRoll ? "MysteryBoxModal:InShop" : "MysteryBoxModal:YourItems", [name]);
        SceneNodeView.SetActive(
            m_ItemBarContainer, item.type is not (AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem
                or AwardableItemType.CharacterHearts));
        m_MysteryBoxInfoItemImage.KeepsAspect = true;
        IconUtils.ShowWhenLoaded(m_MysteryBoxInfoItemImage, item.GetLargeIcon());
        // Timed items show their duration; others have none and fall back to the formatted
        // quantity.
        m_MysteryBoxInfoCountText.Text = item.GetDurationText() ?? StringUtils.FormatNumber(item.quantity);
    }

    /// <summary>
    /// Picks the template by upgrade category and copies it under the given place. An upgrade
    /// without upgradeItem fails the pattern and gets the regular template. Returns null without an
    /// item or a place, so callers must check.
    /// </summary>
    private MysteryBoxModalItem? MakeItem(ItemQuantity? item, SceneObject? place)
    {
        var template = item is { type: AwardableItemType.Upgrade, upgradeItem.upgradeCategory: var category }
            ? category switch
            {
                ItemQuantity.UpgradeCategory.Supply => m_MysteryBoxItemPrefab_SupplyUpgrade,
                ItemQuantity.UpgradeCategory.Station => m_MysteryBoxItemPrefab_StationUpgrade,
                _ => m_MysteryBoxItemPrefab_Regular,
            }
            : m_MysteryBoxItemPrefab_Regular;
        if (item is null || place == null)
            return null;
        var made = template.CopyUnder(place);
        made.IsActive = true;
        // Searches inactive objects too, since parts of the template may be switched off.
        return made.FindBelow<MysteryBoxModalItem>(withInactive: true);
    }

    /// <summary>
    /// Creates the summary views while they are still invisible; Frame then reveals them at
    /// intervals.
    /// </summary>
    private void AddSummaryItems()
    {
        foreach (var (i, item) in m_Items.Index())
        {
            // Up to 3 items share the middle row. With 5 items, indices 0 to 2 go to the top row
            // and 3 and 4 to the bottom.
            var row = m_Items.Count <= MostInRow ? SummaryItemListLocation.Middle
                : i < MostInRow ? SummaryItemListLocation.Top
                : SummaryItemListLocation.Bottom;
            var made = MakeItem(item, m_SummarylItemList.ElementAtOrDefault((int)row));
            if (made == null)
                continue;
            made.Populate(item);
            made.HideEffect();
            // Opacity is used rather than deactivation, so the view stays active until its turn
            // comes.
            SetOpacity(made, 0);
            m_SummaryItemList.Add(made);
        }
    }

    /// <summary>
    /// Uncovers a view and plays the burst for its item. An index past the end does nothing.
    /// </summary>
    private void RevealSummaryItem(int index)
    {
        var item = m_SummaryItemList.ElementAtOrDefault(index);
        if (item == null)
            return;
        SetOpacity(item, 1);
        SpawnItemEffect(m_Items[index], item);
    }

    private static void SetOpacity(MysteryBoxModalItem item, float opacity)
    {
        if (item.SceneObject.GetComponent<CanvasGroup>() is var group && group != null)
            group.Alpha = opacity;
    }

    /// <summary>
    /// Plays a burst of coins, gems or tickets with its sound at the place of an item view. It does
    /// nothing if either argument is null.
    /// </summary>
    private void SpawnItemEffect(ItemQuantity? item, MysteryBoxModalItem? place)
    {
        if (item is null || place == null)
            return;
        var (label, sound) = GetEffect(item) switch
        {
            ItemEffectType.Tickets => ("burst_tickets", "tickets_fly3"),
            ItemEffectType.Gems => ("burst_gems", "gem_fly3"),
            _ => ("burst_coins", "coin_fly3"),
        };
        // Copied under the window itself rather than under the item view, then moved to that
        // view's position.
        var made = m_MysteryBoxItemEffect.CopyUnder(SceneObject);
        (made.Transform.Position, made.Transform.Angles) = (place.Transform.Position, place.Transform.Angles);
        made.IsActive = true;
        var burst = made.FindBelow<CanvasFlashAnimController>(withInactive: true);
        if (burst != null)
        {
            burst.Init();
            // The copy removes itself when its animation ends, which is why the label is played
            // without looping.
            burst.OnLabelEndedEvent += (_, _) => made.Destroy();
            burst.Play(label, playLooped: false);
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/" + sound);
    }

    /// <summary>
    /// Clamped before the cast, because −1 would turn into 4,294,967,295. An empty list gives −1 in
    /// ShowItem: 0 − 0 − 1.
    /// </summary>
    private void ShowCount(int count) => m_CTABadge.UpdateValue((uint)Math.Max(count, 0));

    private void SetSpeed(float speed) => m_Animator.Speed = speed;

    /// <summary>
    /// The cooking flow has its own triggers: StartSummary becomes StartSummary_Cooking.
    /// </summary>
    private void TriggerOfFlow(string name) =>
        Trigger(m_Flow == Flow.CookingMysteryBox ? name + "_Cooking" : name);

    private void Trigger(string name)
    {
        m_Animator.SetTrigger(name);
        // Taps are ignored until Frame has counted this down, so one tap cannot act on two steps
        // at once. At 60 frames per second a frame lasts about 0.017 s, so a single Frame clears
        // it.
        m_DisableInputTime = 0.01f;
    }
}
