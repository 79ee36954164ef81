/*
 * Shows a row of reward slots and either claims them one after another or, when the rewards were
 * granted beforehand, just displays them. Open pushes the scene and Populate fills it. Collect
 * then claims one slot, and each CurrencyMeterRewardClaimedEvent leads through OnClaimed to the
 * next index until the slots run out. Leave hands new looks to the menu scene, and Close plays the
 * outro before the scene is popped. m_NextMilestoneCollectedIndex carries the position from one
 * event to the next, and Populate has to come before the first Collect.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Collects several rewards of the secret menu, or shows those that were granted together.
/// </summary>
public sealed class SecretMenuMultiCollectModal : Component
{
    private const float SecondsToOpen = 0.5f, SecondsToClose = 0.5f;

    /// <summary>Time to look at what has been collected. A click ends it.</summary>
    private const float SecondsToSeeRewards = 1.2f;

    [Authored] internal SecretMenuMultiCollectScroller m_CollectionScroller;
    [Authored] internal Animator m_Animator;
    [Authored] internal ButtonAdv m_CollectAllButton;
    [Authored] internal ButtonAdv m_CloseButton;

    /// <summary>Background of the window. Without the button, it ends right below the rewards.</summary>
    [Authored] internal CanvasTransform m_Paper;

    /// <summary>Height that only the button needs.</summary>
    [Authored] internal float m_ButtonRoom;

    /// <summary>New looks for the town, which are shown there at the end.</summary>
    private readonly List<MapQContent_SecretMenuMapReward_RewardData> m_MapItemRewardData = [];

    private bool m_IsClosing;
    private bool m_HasCollectedAll;
    /// <summary>
    /// Slot being claimed, or -1 while no run is going on, so that claims made elsewhere do not
    /// start one.
    /// </summary>
    private int m_NextMilestoneCollectedIndex = -1;
    private ItemQuantity[]? m_BatchedRewards;

    private List<SecretMenuScrollerSlot> Slots => m_CollectionScroller.ScrollerSlots;

    /// <param name="batchedRewards">
    /// Rewards that were already granted, or null when each is still to be claimed.
    /// </param>
    /// <param name="collects">Collects them at once, for a player who has already asked for it.</param>
    public static void Open(
        EpisodeCurrencyMeterNode[] nodes, ItemQuantity[]? batchedRewards, Action? onDone = null, bool collects = false) =>
        SceneUtils.PushAndFill<SecretMenuMultiCollectModal>(
            ScenePaths.kSecretMenuMultiRewardCollectModal,
            modal =>
            {
                // Populate comes first because it can show the close button, which HideButtons
                // then has to hide.
                modal.Populate(nodes, batchedRewards);
                if (collects)
                {
                    modal.HideButtons();
                    modal.Shorten();
                    modal.CallLater(nameof(OnCollectButtonPressed), SecondsToOpen);
                }
                onDone?.Invoke();
            },
            onDone);

    public void Populate(EpisodeCurrencyMeterNode[]? nodes, ItemQuantity[]? batchedRewards)
    {
        if (nodes is null)
            return;
        m_BatchedRewards = batchedRewards;
        // Slots are claimed in this sorted order, since Collect walks through them by index.
        m_CollectionScroller.Populate([.. nodes.Order(Comparer<EpisodeCurrencyMeterNode>.Create(EpisodeCurrencyMeterNode.CompareNodes))]);
        GameObjectUtils.LazySetActive(m_CloseButton, batchedRewards is null);
    }

    public void OnCollectButtonPressed()
    {
        // Batched rewards are already the player's, so they are displayed without a claim, and
        // closing them counts as not collected.
        if (m_BatchedRewards is { } rewards)
            SceneUtils.DisplayRewardsModal(
                rewards, _ => Close(isCollected: false), reason: StringManager.Instance.GetString("SecretMenu:Name"));
        else
            Collect(0);
    }

    public void OnCloseButtonpressed() => Close(isCollected: false);

    /// <summary>Does the same as the visible button; nothing while rewards are being collected.</summary>
    public void OnBackKey()
    {
        if (m_HasCollectedAll)
            Leave();
        else if (m_CloseButton.SceneObject.IsActive)
            OnCloseButtonpressed();
        else if (m_CollectAllButton.SceneObject.IsActive)
            OnCollectButtonPressed();
    }

    protected override void Started()
    {
        GameEventManager.AddObserver<CurrencyMeterRewardClaimedEvent>(OnClaimed);
        m_Animator.Play("MultiCollectIntro");
    }

    protected override void Frame()
    {
        // The pattern needs exactly one touch, so lifting one of two fingers does not end the
        // wait.
        if (m_HasCollectedAll && Runtime.Input.Touches is [{ Phase: TouchPhase.Ended }])
            Leave();
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<CurrencyMeterRewardClaimedEvent>(OnClaimed);

    private void OnClaimed(GameEvent gameEvent)
    {
        if (m_NextMilestoneCollectedIndex >= 0)
            Collect(m_NextMilestoneCollectedIndex + 1);
    }

    private void Collect(int i)
    {
        // Set before the claim, so that OnClaimed finds the right index even if the event comes at
        // once.
        m_NextMilestoneCollectedIndex = i;
        HideButtons();
        Shorten();
        // With three slots, Collect runs for 0, 1 and 2, and the call with 3 ends the run. An
        // empty row ends at once with 0.
        if (i >= Slots.Count)
        {
            m_HasCollectedAll = true;
            CallLater(nameof(Leave), SecondsToSeeRewards);
            return;
        }
        m_CollectionScroller.ScrollToIndexedSlot(i);
        var slot = Slots[i];
        if (slot.FindMapItemReward() is { } look)
            m_MapItemRewardData.Add(look);
        slot.OnClaimFailed = OnClaimFailed;
        slot.ClaimMilestone(doAdvancedClaimLogic: false, fastCollect: true);
    }

    private void Leave()
    {
        // The timer, a tap and the back key can all lead here; the first one wins.
        if (m_IsClosing)
            return;
        if (m_MapItemRewardData.Count > 0
            && Runtime.Scenes.All.FirstOrDefault(static scene => scene.Name == ScenePaths.kSecretMenuModal.name) is { } menu)
            MapQContent_SecretMenuMapReward.Enqueue(menu, [.. m_MapItemRewardData]);
        // Enqueue was given a new array, so clearing the list leaves that one intact.
        m_MapItemRewardData.Clear();
        Close(isCollected: true);
    }

    /// <summary>Lets the player leave or retry.</summary>
    private void OnClaimFailed()
    {
        // Stops the run: a later claimed event finds -1 and claims no further slot.
        m_NextMilestoneCollectedIndex = -1;
        if (this != null)
            GameObjectUtils.LazySetActive(m_CloseButton, true);
    }

    private void HideButtons()
    {
        GameObjectUtils.LazySetActive(m_CollectAllButton, false);
        GameObjectUtils.LazySetActive(m_CloseButton, false);
    }

    private void Shorten()
    {
        // Raises the lower edge of the paper. The room is then set to 0, because Collect calls
        // this for each slot and would otherwise shrink the paper again and again.
        m_Paper.OffsetMin += new Vector2(0, m_ButtonRoom);
        m_ButtonRoom = 0;
    }

    private void Close(bool isCollected)
    {
        if (m_IsClosing || this == null)
            return;
        m_IsClosing = true;
        HideButtons();
        m_Animator.Play("MultiCollectOutro");
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this == null)
                    return;
                SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
                SceneManager.Instance.ExpectTaps();
                // Posted after a full run, not after the close button or the display of batched
                // rewards.
                if (isCollected)
                    SecretMenuMultiCollectModalDismissed.Post();
            },
            SecondsToClose);
    }
}
