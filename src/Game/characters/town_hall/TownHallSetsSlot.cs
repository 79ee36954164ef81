/*
 * Shows one set as a reusable row with its progress, timer, reward state and looks. Populate binds
 * a set, fills the containers with looks from the shared pool and ends in UpdateSlotVisuals, which
 * recomputes the row from current ownership and claim state and is called again after changes.
 * Collecting sends a request that is answered in SetRewardCollectRequestDelegate. Equipping and
 * taking off share ChangeAll, which starts a map change per affected look and counts the answers.
 * Since a row can be bound to another set while waiting, the reward load and a failed collect
 * request compare SetAndItems with the set they began with.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row for a set: its looks, its reward, and a button that equips all of them.</summary>
public sealed class TownHallSetsSlot : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal SceneObject m_BackgroundProgress;
    [Authored] internal SceneObject m_BackgroundComplete;
    [Authored] internal SceneObject m_BackgroundLimitedTime;
    [Authored] internal MarrowickUITimer m_Timer;
    [Authored] internal Label m_SetNameAndProgress;

    /// <summary>Shorter label that leaves room for the timer.</summary>
    [Authored] internal Label m_SetNameAndProgressShort;

    [Authored] internal SceneObject m_RewardIncompleteContainer;
    [Authored] internal SceneObject m_RewardCollectContainer;
    [Authored] internal SceneObject m_RewardClaimedContainer;
    [Authored] internal SceneObject m_SetItemPrefab;

    /// <summary>One per look.</summary>
    [Authored] internal SceneObject[] m_ItemContainers = [];

    [Authored] internal Button m_EquipSetButton;
    [Authored] internal Button m_UnequipSetButton;
    [Authored] internal Image[] m_RewardIcons = [];

    /// <summary>One per icon.</summary>
    [Authored] internal Label[] m_RewardAmounts = [];

    /// <summary>
    /// Grows on first use and is kept when the row is bound to another set, so entry i stays under
    /// m_ItemContainers[i].
    /// </summary>
    private readonly List<TownHallSetItem> m_SetItems = [];
    /// <summary>
    /// True while map changes begun by ChangeAll are unanswered.
    /// </summary>
    private bool m_EquipOrUnequipSetInProgress;

    public TownHallSetsTab.MapItemSetAndItems? SetAndItems { get; private set; }

    public bool SetComplete { get; private set; }

    /// <summary>
    /// The search includes inactive objects because the container is hidden until the set is
    /// complete.
    /// </summary>
    private Button? CollectButton => m_RewardCollectContainer.FindBelow<Button>(withInactive: true);

    public void Populate(TownHallSetsTab.MapItemSetAndItems set)
    {
        SetAndItems = set;
        // Zip stops at the shorter list. The pool is asked for an object just when index i is new
        // to this row: binding a second set with as many looks takes none.
        foreach (var (i, (pair, place)) in set.Items.Zip(m_ItemContainers).Index())
        {
            if (i >= m_SetItems.Count)
                m_SetItems.Add(TakeItem(place));
            m_SetItems[i].Populate(pair.Item);
        }
        ShowReward(set);
        // A tap on the previous set may have left the button disabled.
        if (CollectButton is var button && button != null)
            button.IsInteractable = true;
        UpdateSlotVisuals();
    }

    public void UpdateSlotVisuals()
    {
        if (SetAndItems is not { } set)
            return;
        var owned = set.Items.Count(static pair => pair.IsOwned);
        SetComplete = owned == set.Items.Count;
        var isWorn = SetComplete && set.Items.TrueForAll(static pair => pair.IsEquipped);
        // A complete set is not treated as limited, so exactly one of the three backgrounds is
        // visible, and the timer gets an end date just for a limited one.
        var isLimited = !SetComplete
            && set.Items.Exists(static pair => pair.Item.HasLimitedTimeMementoUnlockRequirement());
        SceneNodeView.SetActive(m_BackgroundComplete, SetComplete);
        SceneNodeView.SetActive(m_BackgroundLimitedTime, isLimited);
        SceneNodeView.SetActive(m_BackgroundProgress, !SetComplete && !isLimited);
        m_Timer.PopulateEndDateMS(isLimited ? FindEnd(set) : 0);
        // These three containers exclude each other: incomplete, complete and claimed, or complete
        // and waiting to be collected.
        SceneNodeView.SetActive(m_RewardIncompleteContainer, !SetComplete);
        SceneNodeView.SetActive(m_RewardClaimedContainer, SetComplete && set.IsClaimed);
        SceneNodeView.SetActive(m_RewardCollectContainer, SetComplete && !set.IsClaimed);
        SceneNodeView.SetActive(m_EquipSetButton, SetComplete && !isWorn);
        SceneNodeView.SetActive(m_UnequipSetButton, isWorn);

        // With 2 of 5 looks owned, this gives the set's name followed by 2/5. Both labels get the
        // text, but one is visible.
        var text = $"{StringManager.Instance.GetString(set.Set.locIdName)}  {owned}/{set.Items.Count}";
        Write(m_SetNameAndProgress, !isLimited);
        Write(m_SetNameAndProgressShort, isLimited);
        // Completing or collecting a set changes what GetBadgeCount returns, so the tab's badge is
        // updated along with the row.
        var (screen, page) = (SceneObject.FindAbove<TownHallModal>(), SceneObject.FindAbove<TownHallSetsTab>());
        if (screen != null && page != null)
            screen.UpdateBadgeLabel(page);

        void Write(Label label, bool isShown)
        {
            SceneNodeView.SetActive(label, isShown);
            label.Text = text;
        }
    }

    public void OnCollectSetRewardButtonTapped()
    {
        if (SetAndItems is not { } set)
            return;
        // Stays disabled while the request runs, so a second tap cannot send another. On success
        // it needs no enabling, because UpdateSlotVisuals hides its container once the set is
        // claimed.
        if (CollectButton is var button && button != null)
            button.IsInteractable = false;
        MapManager.Instance.IssueMapSetRewardCollectRequest(
            set.Set.id, (succeeded, response) => SetRewardCollectRequestDelegate(set, succeeded, response));
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
    }

    /// <param name="set">The row may show another one by now.</param>
    public void SetRewardCollectRequestDelegate(
        TownHallSetsTab.MapItemSetAndItems set, bool succeeded, MapSetRewardCollectResponse? response)
    {
        if (!succeeded || response is null)
        {
            // The row may be gone or bound to another set, whose button must not be touched by
            // this answer.
            if (this != null && SetAndItems == set && CollectButton is var button && button != null)
                button.IsInteractable = true;
            DebugUtils.LogError($"Failed to collect set collection reward for map set: {set.Set.id}.", maxRepetitions: 1);
            return;
        }
        // IsClaimed reads the player data, which therefore has to be updated before this callback
        // runs. Otherwise the rewards in the response are not handed out.
        if (!set.IsClaimed)
        {
            DebugUtils.LogError(
                $"Reward collection succeeded but reward not collected for map set: {set.Set.id}!", maxRepetitions: 1);
            return;
        }
        // Collecting does not depend on the row, so it happens even if the row was destroyed
        // meanwhile. The reward is presented if it can be had synchronously, otherwise the items
        // are just collected.
        if (RewardManager.Instance.GetRewardSync(set.Set.rewardId) is { } reward)
            PlayerDataUtils.ShowRewardAndCollectRewardItems(reward, response.Rewards);
        else
            PlayerDataUtils.CollectRewardItems(response.Rewards);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
        if (this != null)
            UpdateSlotVisuals();
    }

    /// <summary>
    /// Looks that are missing or already worn are skipped. The groups are marked as changing so
    /// that RevertSelection leaves them alone until the answer arrives.
    /// </summary>
    public void OnEquipSetButtonTapped() => ChangeAll(
        "event:/sfx/avatar_store/wear_button", Sounds + "tap_generic_select",
        static pair => pair is { IsOwned: true, IsEquipped: false }, marksChange: true,
        static (pair, done) => MapManager.Instance.SetGroupState(
            pair.Group.id, pair.Item.id, GroupTransition.TransitionSpeed.Instant, done));

    public void OnUnequipSetButtonTapped() => ChangeAll(
        "event:/sfx/avatar_store/take_off_button", Sounds + "tap_generic_deselect",
        static pair => pair.IsEquipped, marksChange: false,
        static (pair, done) => MapManager.Instance.SetGroupToDefault(
            pair.Group.id, GroupTransition.TransitionSpeed.Instant, done));

    public void SelectItem(TownHallSetItem setItem, bool deselectItem)
    {
        var page = SceneObject.FindAbove<TownHallSetsTab>();
        if (page != null)
            page.SelectItem(setItem, deselectItem);
    }

    /// <summary>
    /// ShowReward hides the icons, and this makes one visible when its image has loaded. A failed
    /// load leaves it hidden.
    /// </summary>
    public void DoneLoadingIcon(Image? image, bool success)
    {
        if (image == null)
            return;
        image.KeepsAspect = true;
        image.SceneObject.IsActive = success;
    }

    protected override void Enabled() => UpdateSlotVisuals();

    private static long FindEnd(TownHallSetsTab.MapItemSetAndItems set)
    {
        // Values of -1 are dropped so they cannot win as the minimum: at server time 1000, the
        // values -1, 500 and 300 give 1300. If none are left, the default of -1 keeps Min from
        // throwing, and the result is 999.
        var left = set.Items
            .Select(static pair => pair.Item.TimeToEarliestMementoExpiration())
            .Where(static left => left != -1)
            .DefaultIfEmpty(-1)
            .Min();
        return ServerTimeController.Instance.GetServerTimeMS() + left;
    }

    private static TownHallSetItem TakeItem(SceneObject place)
    {
        // A pooled object may bring position and scale from its last use, so both are reset under
        // the new parent.
        var made = TownHallSetsTab.SetItemPrefabPool.Get()!;
        made.SetParent(place, keepWorld: false);
        (made.Transform.LocalPosition, made.Transform.LocalScale) =
            (System.Numerics.Vector3.Zero, System.Numerics.Vector3.One);
        return made.GetComponent<TownHallSetItem>()!;
    }

    private void ShowReward(TownHallSetsTab.MapItemSetAndItems set)
    {
        // Cleared before the request, so the previous set's reward is not seen while the new one
        // loads.
        foreach (var icon in m_RewardIcons)
            icon.SceneObject.IsActive = false;
        foreach (var amount in m_RewardAmounts)
            amount.Text = "";
        // An amount is written just for a reward with exactly one item: a quantity of 50 is passed
        // on as +50, while two items leave the label empty. The icon prefers the mapset asset and
        // falls back to the default one.
        RewardManager.Instance.GetRewardAsync(set.Set.rewardId, reward =>
        {
            // The row may have been reused for another set.
            if (this == null || SetAndItems != set)
                return;
            foreach (var amount in m_RewardAmounts)
                // With a plus, since it is no price.
                amount.Text = reward?.GetItemQuantities() is [var item] ? StringUtils.FormatNumbers($"+{item.quantity}") : "";
            foreach (var icon in m_RewardIcons)
                IconUtils.LoadImageAsync(icon, reward?.GetAsset("mapset") ?? reward?.GetAsset("default"), DoneLoadingIcon);
        });
    }

    /// <summary>Counts looks that need no change as done. Blocks input until all are done.</summary>
    private void ChangeAll(
        string startSound, string doneSound, Predicate<TownHallCustomizeTab.MapItemAndGroup> needsChange,
        bool marksChange, Action<TownHallCustomizeTab.MapItemAndGroup, Action<bool>> change)
    {
        if (m_EquipOrUnequipSetInProgress || SetAndItems is not { } set)
            return;
        AudioManager.Instance.PlaySound(startSound);
        var changing = set.Items.FindAll(needsChange);
        // The count and the flag are set before the loop, so a change that answers at once is
        // counted correctly. With three looks, left goes 3, 2, 1, 0 and the flag clears at the
        // third answer; with none, it is not raised at all.
        var left = changing.Count;
        m_EquipOrUnequipSetInProgress = left > 0;
        var screen = SceneObject.FindAbove<TownHallModal>();
        foreach (var pair in changing)
        {
            if (marksChange && screen != null)
                screen.SetMapItemChangeInProgress(pair.Group.id, true);
            change(pair, _ =>
            {
                // The mark and the count are updated even if the row has been destroyed, since the
                // screen can outlive it.
                if (marksChange && screen != null)
                    screen.SetMapItemChangeInProgress(pair.Group.id, false);
                m_EquipOrUnequipSetInProgress = --left > 0;
                if (this != null)
                    ShowChanged(pair, isTakenOff: !marksChange, doneSound);
            });
        }
        UpdateSlotVisuals();
    }

    private void ShowChanged(TownHallCustomizeTab.MapItemAndGroup pair, bool isTakenOff, string sound)
    {
        // Finds nothing if the row has been bound to a set without this look; then just the row is
        // redrawn. A look being taken off may clear the selection but must not become selected.
        var item = m_SetItems.Find(item => item.MapItem == pair.Item);
        if (item != null)
        {
            SelectItem(item, isTakenOff);
            item.UpdateItemVisuals();
        }
        UpdateSlotVisuals();
        AudioManager.Instance.PlaySound(sound);
    }
}
