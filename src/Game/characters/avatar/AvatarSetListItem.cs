/*
 * Shows one avatar set as a row and keeps it current. SetData stores the set, fills the slots and
 * subscribes to purchase and outfit events, whose handlers call Refresh. Refresh derives m_State
 * from the player's data, and the time limit, buttons and timer all follow from that state.
 * Between refreshes, Frame only rewrites the countdown.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row for a set: its items, the reward for completing it, and then a button that puts it on.</summary>
public sealed partial class AvatarSetListItem : Component
{
    private const string Sounds = "event:/sfx/avatar_store/";

    [Authored] internal Label headerText = null!;
    [Authored] internal Button equipButton = null!;
    [Authored] internal Button unequipButton = null!;
    [Authored] internal Button rewardButton = null!;
    [Authored] internal SceneObject m_SlotPrefab = null!;

    /// <summary>One per item.</summary>
    [Authored] internal List<SceneObject> m_SlotParents = [];

    [Authored] internal Animator m_Animator;
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerLabel;

    private AvatarSet? m_AvatarSet;
    private State m_State;
    private bool m_IsTimeLimited;
    /// <summary>
    /// Earliest expiry among the missing items, or -1 when none is known.
    /// </summary>
    private long m_ExpiryTimeMS = -1;
    private bool m_IsCollecting;

    /// <summary>
    /// The states exclude each other, and each shows exactly one of the three buttons.
    /// </summary>
    public enum State
    {
        SetNotOwned,
        RewardNotCollected,
        NotWearingSet,
        WearingSet,
    }

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// AvatarSetListView calls this once for each row it creates. The set must be stored before
    /// Refresh, which does nothing without one, and Destroyed removes the observers added here.
    /// </summary>
    public void SetData(AvatarSet set)
    {
        m_AvatarSet = set;
        PopulateAvatarItems(set);
        Refresh();
        GameEventManager.AddObserver<PurchaseAvatarItemCompleteEvent>(OnPurchaseItem);
        GameEventManager.AddObserver<OnAvatarOutfitChangedinCloset>(OnOutfitChanged);
        GameEventManager.AddObserver<AvatarSetEquippedEvent>(OnSetEquipChanged);
    }

    public void Refresh()
    {
        if (m_AvatarSet is not { } set)
            return;
        // Must come first, because the steps below read m_State.
        RefreshState(set);
        RefreshTimeLimitedStatus(set, Now);
        // A set with 5 items of which 2 are owned gives its name followed by "2/5".
        headerText.Text = string.Format(
            null, "{0} {1}/{2}", StringManager.Instance.GetString(set.locIdName),
            AvatarDataUtils.GetNumberOfItemsInAvatarSetOwned(set), set.avatarItems.Count);
        RefreshEquipButtons(set);
        UpdateTimer(Now);
    }

    /// <summary>Opens a separate presentation of the outfit. Called by a control of the row.</summary>
    public void ShowOutfitPurchaseScreen() => SceneManager.Instance.PushScene(ScenePaths.kAvatarPurchaseOutfitModal);

    public override string ToString() => $"Set id={m_AvatarSet?.id}, state={m_State}";

    protected override void Started()
    {
        equipButton.Clicked.Add(OnEquipSetButtonTapped);
        unequipButton.Clicked.Add(OnUnequipSetButtonTapped);
        rewardButton.Clicked.Add(OnRewardButtonTapped);
    }

    protected override void Frame()
    {
        // The expiry itself is not recalculated here, so a changed set of missing items shows only
        // after Refresh.
        if (m_IsTimeLimited && m_ExpiryTimeMS >= 0)
            UpdateTimer(Now);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<PurchaseAvatarItemCompleteEvent>(OnPurchaseItem);
        GameEventManager.RemoveObserver<OnAvatarOutfitChangedinCloset>(OnOutfitChanged);
        GameEventManager.RemoveObserver<AvatarSetEquippedEvent>(OnSetEquipChanged);
    }

    private void PopulateAvatarItems(AvatarSet set)
    {
        // A pair has room for larger pictures.
        var size = set.avatarItems.Count <= 2 ? 1.22f : 1;
        // Walks the parents rather than the items, so that surplus places are emptied too. Items
        // beyond the last parent get no slot.
        foreach (var (i, place) in m_SlotParents.Index())
        {
            place.DetachAndDestroyChildren();
            place.Transform.LocalScale = new Vector3(size, size, 1);
            if (i >= set.avatarItems.Count)
                continue;
            var slot = m_SlotPrefab.CopyUnder(place).GetComponent<AvatarItemSlotRegular>()!;
            var width = ((CanvasTransform)slot.Transform).Size.X;
            // Moves enlarged slots apart. With a width of 100 and size 1.22, the offsets are about
            // 9 and 27, which the parent's scale turns into 11 and 33. Parents 100 apart thus hold
            // slots of 122 side by side. At size 1 the offset is 0.
            slot.Transform.LocalPosition = new Vector3(width * (1 - 1 / size) * (i + 0.5f), 0, 0);
            slot.Populate(set.avatarItems[i]);
            slot.DownloadAsset();
        }
    }

    private void RefreshState(AvatarSet set)
    {
        // The order matters: an uncollected reward comes before the question of what is worn, so a
        // complete set offers its reward first and can be put on from this row only afterwards.
        m_State = !AvatarDataUtils.IsAvatarSetOwned(set) ? State.SetNotOwned
            : !AvatarDataUtils.WasAvatarSetRewardCollected(set) ? State.RewardNotCollected
            : AvatarDataUtils.IsAvatarSetEquipped(set) ? State.WearingSet
            : State.NotWearingSet;
        if (m_State == State.RewardNotCollected)
            m_Animator.Play("collect_reward_fidget");
    }

    /// <summary>The set expires with its first expiring item.</summary>
    private void RefreshTimeLimitedStatus(AvatarSet set, DateTime now)
    {
        // Only items that are both time-limited and not yet owned count; an owned one can no
        // longer be missed. In the other states the list is empty, which switches the timer off.
        var missing = m_State != State.SetNotOwned
            ? []
            : set.avatarItems.FindAll(static item =>
                TagUtils.AreTagsTimeLimited(item.tags) && !AvatarDataUtils.IsAvatarItemOwned(item.id));
        m_IsTimeLimited = missing.Count > 0;
        // Negative times mean no expiry and must go before Min, or they would win: -1, 5000 and
        // 3000 give 3000. If nothing remains, the result is -1.
        m_ExpiryTimeMS = missing.Select(item => ExpiryUtils.GetSoonestExpiryTimeMS(item.tags, now))
            .Where(static time => time >= 0).DefaultIfEmpty(-1).Min();
    }

    private void UpdateTimer(DateTime now)
    {
        // Missing items can be tagged as time-limited without a known expiry, so both conditions
        // are tested.
        var isSeen = m_State == State.SetNotOwned && m_IsTimeLimited && m_ExpiryTimeMS >= 0;
        SceneNodeView.SetActive(m_TimerContainer, isSeen);
        if (isSeen)
            m_TimerLabel.Text = AvatarItemSlotRegular.DescribeTimeLeft(
                AvatarItemSlotRegular.GetSecondsUntilExpiry(m_ExpiryTimeMS, now));
    }

    private void RefreshEquipButtons(AvatarSet set)
    {
        equipButton.SceneObject.IsActive = m_State == State.NotWearingSet;
        unequipButton.SceneObject.IsActive = m_State == State.WearingSet;
        // An incomplete set shows its reward as a preview, dimmed below and not clickable.
        rewardButton.SceneObject.IsActive = m_State is State.SetNotOwned or State.RewardNotCollected;
        rewardButton.IsInteractable = m_State == State.RewardNotCollected && !m_IsCollecting;
        var display = rewardButton.SceneObject.FindBelow<ItemDisplay>(withInactive: true);
        // Without a display or a reward with contents, the button keeps the picture it has.
        if (!rewardButton.SceneObject.IsActive || display == null
            || RewardManager.Instance.GetRewardSync(set.rewardId) is not { contents: [var first, ..] } reward)
            return;
        var item = first.GetItemQuantity();
        // Only the first content of the reward is shown, under the reward's own icon if it has
        // one.
        display.Populate(item, reward.GetIcon() ?? item.GetIcon(), item.quantity, "", null);
        if (m_State == State.SetNotOwned)
            display.DimIcon();
    }

    private void OnPurchaseItem(GameEvent purchased) => Refresh();

    private void OnOutfitChanged(GameEvent changed) => Refresh();

    private void OnSetEquipChanged(GameEvent changed)
    {
        // The row that posted the event refreshed itself in TellOfChange. The others may share
        // items with that set, so their state can change.
        if (((AvatarSetEquippedEvent)changed).GetAvatarSet != m_AvatarSet)
            Refresh();
    }
}
