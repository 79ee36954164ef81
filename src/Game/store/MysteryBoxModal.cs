/*
 * Drives the chest window as a state machine. Populate chooses chest and items and should run
 * before Started, which plays the intro. From then on, taps and animation events assign
 * ModalState, whose setter runs Enter to start the matching animation. Items alternate between
 * ShowItem and Open until the last one; several items then lead through a summary timed by Frame,
 * while a single item goes straight to the outro. The outro event removes the scene and runs the
 * close callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a bought chest. Taps reveal one item after another, and finally a summary.</summary>
public sealed partial class MysteryBoxModal : Component
{
    /// <summary>
    /// Leaves the choice of chest to SetBox. Any other forced value is used directly as the box
    /// number.
    /// </summary>
    public const int kBoxType_None = -1;
    public const int kBoxType_Normal = 0;
    public const int kBoxType_Purple = 1;

    private const string Chest = "gacha_box_2";

    /// <summary>
    /// The position of a name here becomes m_BoxNum, which also selects the row in s_BoxAnimName,
    /// so both arrays need the same order and length.
    /// </summary>
    private static readonly string[] s_GachaBoxIcons = [Chest, "gacha_box_3", "gacha_box_otis"];

    [Authored] internal SceneObject m_Background_Red;
    [Authored] internal SceneObject m_Background_Blue;

    /// <summary>Animation speed while the player holds or taps to hurry.</summary>
    [Authored] internal float m_AnimationAcceleration = 3;

    /// <summary>Seconds between two items of the summary.</summary>
    [Authored] internal float m_SummaryItemInterval = 1;

    /// <summary>Shows sample items for developers.</summary>
    [Authored] internal bool DEBUG_UseTestData;

    private List<ItemQuantity> m_Items = [];
    /// <summary>
    /// Points to the item being shown, and during the summary to the next view to reveal. Entering
    /// SummaryItems resets it to 0 in between.
    /// </summary>
    private int m_CurrentItemIndex;
    private ItemQuantity? m_CurrentItem;
    private Action? m_CloseCallback;
    /// <summary>
    /// Seconds until the next summary item appears.
    /// </summary>
    private float m_SummaryItemTimer;
    /// <summary>
    /// Seconds for which taps are still ignored. Trigger sets it and Frame counts it down to 0.
    /// </summary>
    private float m_DisableInputTime;
    /// <summary>
    /// Restarted on entering Open and Complete, and asked on each tap whether the window may close.
    /// </summary>
    private ClickSeries m_Clicks;
    private AudioEventInstance? m_BounceLoopAudio;

    /// <summary>
    /// Music to restore afterwards. Null before the window has started, unless a previous chest has passed it on.
    /// </summary>
    private MusicManager.MusicState? m_PreviousMusicState;

    private int m_ForceBoxType = kBoxType_None;
    private int m_BoxNum;
    private Flow m_Flow;
    private ICookingStoreBuyAgainDelegate? m_CookingStoreBuyAgainDelegate;

    public enum Flow
    {
        Regular = 0,
        CookingMysteryBox = 1,
    }

    public enum BgType
    {
        Red = 0,
        Blue = 1,
    }

    public enum MysteryBoxModalState
    {
        None = 0,
        Intro = 1,
        Closed = 2,
        Opening = 3,
        ShowItem = 4,
        Open = 5,
        Summary = 6,
        SummaryItems = 7,
        Complete = 8,
        Outro = 9,
    }

    /// <summary>
    /// Assigning the current value again does nothing, so a repeated event does not restart an
    /// animation.
    /// </summary>
    public MysteryBoxModalState ModalState
    {
        get;
        private set
        {
            if (value == field)
                return;
            // Leaving Open finishes the current item: it bursts and the index moves on. This has
            // to come before Enter, which reads the new index. After the first of 3 items the
            // index is 1, so Enter shows the second.
            if (field == MysteryBoxModalState.Open)
            {
                SpawnItemEffect(m_CurrentItem, m_MysteryBoxItemInstance);
                m_CurrentItemIndex++;
            }
            field = value;
            Enter(value);
        }
    }

    internal IReadOnlyList<ItemQuantity> Items => m_Items;

    /// <summary>
    /// With 3 items this holds for indices 0 and 1 and fails for 2, the last. An empty list gives
    /// false.
    /// </summary>
    private bool HasMoreItems => m_CurrentItemIndex < m_Items.Count - 1;

    /// <param name="package">Determines the chest, unless one is forced.</param>
    /// <param name="cookingStoreBuyAgainDelegate">Sells the same package again.</param>
    public void Populate(
        StorePackage? package,
        IReadOnlyList<ItemQuantity> items,
        Action? onCloseCallback,
        Flow flow,
        BgType bgType,
        int forceBoxType,
        ICookingStoreBuyAgainDelegate? cookingStoreBuyAgainDelegate)
    {
        (m_ForceBoxType, m_Flow, m_CookingStoreBuyAgainDelegate) = (forceBoxType, flow, cookingStoreBuyAgainDelegate);
        SceneNodeView.SetActive(m_Background_Red, bgType == BgType.Red);
        SceneNodeView.SetActive(m_Background_Blue, bgType == BgType.Blue);
        // The button stays hidden until OfferAgain finds that the package can be bought again.
        SceneNodeView.SetActive(m_CookingStoreBuyAgainButtonRoot, false);
        SetBox(package);
        SetItems([.. items.Select(item => WithQuality(item, package))]);
        // Runs after the real items are set, so the samples replace them.
        if (DEBUG_UseTestData)
            SetItems(MakeTestData());
        m_CloseCallback = onCloseCallback;
        // The badge starts with the full number of merged items, before any has been shown.
        ShowCount(m_Items.Count);
    }

    /// <summary>Merges equal items.</summary>
    public void SetItems(IReadOnlyList<ItemQuantity> items)
    {
        // An empty result leaves the previous list in place.
        if (ItemQuantity.ConsolidateItemQuantities(items) is { Count: > 0 } consolidated)
            m_Items = consolidated;
    }

    /// <summary>Shows everything that a package may contain.</summary>
    public void SetItems(StorePackage package) => SetItems(
    [
        .. (package.reward?.contents ?? []).SelectMany(static content => content.type == AwardableItemType.LootTable
            ? content.nestedReward?.GetItemQuantities() ?? []
            : [content.GetItemQuantity()]),
    ]);

    /// <summary>Called by a tap anywhere and by the back key.</summary>
    public void OnClicked()
    {
        // Asked on every tap, even on one that is ignored below.
        var mayClose = m_Clicks.IsOver();
        if (m_DisableInputTime > 0)
            return;
        // States without a case, such as Intro, Opening, Summary and SummaryItems, ignore taps and
        // wait for their animation event or for Frame.
        switch (ModalState)
        {
            case MysteryBoxModalState.Closed:
                ModalState = MysteryBoxModalState.Opening;
                break;
            case MysteryBoxModalState.ShowItem:
                // Speeds up just the current flight; entering Open sets the speed back to 1.
                SetSpeed(m_AnimationAcceleration);
                break;
            // The order of the Open cases matters: first more items, then closing after a single
            // item, and the plain case last for the summary.
            case MysteryBoxModalState.Open when HasMoreItems:
                ModalState = MysteryBoxModalState.ShowItem;
                break;
            // There is nothing to sum up.
            case MysteryBoxModalState.Open when m_Items.Count == 1:
            case MysteryBoxModalState.Complete:
                // Without this check, quick taps meant for revealing items could also close the
                // window.
                if (mayClose)
                    ModalState = MysteryBoxModalState.Outro;
                break;
            case MysteryBoxModalState.Open:
                ModalState = MysteryBoxModalState.Summary;
                OfferAgain();
                break;
        }
    }

    public void OnAnimEventIntroFinished()
    {
        // From here on a tap opens the chest. The sound is kept so that ShowItem or Disabled can
        // stop it.
        ModalState = MysteryBoxModalState.Closed;
        m_BounceLoopAudio = AudioManager.Instance.PlaySound("event:/sfx/store/mystery_box_bounce_loop");
    }

    /// <summary>
    /// The index is still 0 here, so Enter just triggers the flight; the item was already made and
    /// filled on Opening.
    /// </summary>
    public void OnAnimEventFirstItem() => ModalState = MysteryBoxModalState.ShowItem;

    public void OnAnimEventItemShown()
    {
        ModalState = MysteryBoxModalState.Open;
        // The switch binds tighter than the plus, so it selects the ending of the sound name. A
        // rare item plays reward_reveal_flourish_rare; a missing item plays the common one.
        AudioManager.Instance.PlaySound("event:/sfx/store/reward_reveal_flourish_" + m_CurrentItem?.quality switch
        {
            StaticConfig.QualityType.kUncommon => "uncommon",
            StaticConfig.QualityType.kRare => "rare",
            StaticConfig.QualityType.kEpic => "epic",
            _ => "common",
        });
    }

    public void OnAnimEventShowItemSummary() => ModalState = MysteryBoxModalState.SummaryItems;

    /// <summary>
    /// Ends the normal path: the scene is popped before the callback runs, and the earlier music
    /// returns last.
    /// </summary>
    public void OnAnimEventOutroFinished()
    {
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
        InvokeUtils.ProtectedInvoke(m_CloseCallback);
        HudDeferredCurrency.Clear();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_3");
        if (m_PreviousMusicState is { } previous)
            MusicManager.Instance.PlayMusicState(previous);
    }

    public void OnCookingStoreBuyAgainButtonPressed()
    {
        if (m_CookingStoreBuyAgainDelegate is not { } seller)
            return;
        // Cleared before the purchase starts, so a second press is ignored while it is pending. A
        // failed purchase puts it back.
        m_CookingStoreBuyAgainDelegate = null;
        seller.BuyAgain(isBought =>
        {
            if (!isBought)
            {
                m_CookingStoreBuyAgainDelegate = seller;
                return;
            }
            // The next chest may already be open on top of this one.
            var next = SceneManager.Instance.GetTopLoadedScene()?.Find<MysteryBoxModal>();
            // The music playing now belongs to this window, so the next chest gets the state from
            // before it. Whether or not that chest has started, it will restore the earlier music
            // when it closes.
            if (next != null)
                next.m_PreviousMusicState = m_PreviousMusicState;
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
        });
    }

    /// <summary>
    /// Back works like a tap. The action stays registered after a press, because a chest takes
    /// several of them, and Disabled removes it.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnClicked, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        var music = MusicManager.Instance;
        // Keeps a state that a previous chest has passed on; otherwise remembers the current
        // music. It must be read before the store music starts.
        m_PreviousMusicState ??= music.CurrentMusicState;
        music.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
        AudioManager.Instance.PlaySound("event:/sfx/store/mystery_box_sequence_intro");
        ModalState = MysteryBoxModalState.Intro;
    }

    protected override void Frame()
    {
        m_DisableInputTime = Math.Max(m_DisableInputTime - Runtime.Clock.FrameTime, 0);
        // The tap delay above runs in every state, the summary timer in this one alone.
        if (ModalState != MysteryBoxModalState.SummaryItems)
            return;
        m_SummaryItemTimer -= Runtime.Clock.FrameTime;
        if (m_SummaryItemTimer > 0)
            return;
        // The timer starts at 0, so the first item appears in the first frame of this state.
        // RevealSummaryItem gets the index before it is increased.
        RevealSummaryItem(m_CurrentItemIndex++);
        if (m_CurrentItemIndex < m_Items.Count)
            m_SummaryItemTimer += m_SummaryItemInterval;
        else
            ModalState = MysteryBoxModalState.Complete;
    }

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(OnClicked);
        // Covers a window that is closed before the chest was opened.
        m_BounceLoopAudio?.Stop(0);
    }

    /// <summary>Gives a drawn item the quality of the best draw that may contain it.</summary>
    private static ItemQuantity WithQuality(ItemQuantity item, StorePackage? package)
    {
        // A quality that is already set wins, and without a reward there is nothing to look it up
        // in.
        if (item.quality != StaticConfig.QualityType.kUndefined || package?.reward is not { } reward)
            return item;
        // The quality is set on a clone, so the caller's item keeps its own.
        var made = item.Clone();
        // Compares type and refId with all nested entries and takes the greatest quality. Without
        // a match, DefaultIfEmpty supplies the default value, so Max does not throw.
        made.quality = reward.contents
            .SelectMany(static content => content.nestedReward?.contents ?? [])
            .Where(entry => (entry.type, entry.refId) == (item.type, item.refId))
            .Select(static entry => entry.quality)
            .DefaultIfEmpty()
            .Max();
        return made;
    }

    private static List<ItemQuantity> MakeTestData()
    {
        (int Currency, int Quantity, StaticConfig.QualityType Quality)[] samples =
        [
            (1, 1000, StaticConfig.QualityType.kCommon), (3, 1, StaticConfig.QualityType.kCommon),
            (4, 1, StaticConfig.QualityType.kUncommon), (5, 1, StaticConfig.QualityType.kRare),
            (6, 1, StaticConfig.QualityType.kEpic), (2, 35, StaticConfig.QualityType.kEpic),
        ];
        var items = new List<ItemQuantity>();
        for (var count = Runtime.Random.Range(1, 7); count > 0; count--)
        {
            // The same sample can be drawn twice; SetItems merges such repeats, so fewer items may
            // appear than were drawn.
            var (currency, quantity, quality) = samples[Runtime.Random.Range(0, samples.Length)];
            items.Add(new ItemQuantity(AwardableItemType.Currency, currency, quantity) { quality = quality });
        }
        return items;
    }

    /// <summary>
    /// A forced type comes first, then a random chest if there is no package, then the chest of the
    /// package. Its gacha_box_3 gives 1; a package without a chest asset counts as gacha_box_2 and
    /// gives 0. An unknown name leaves m_BoxNum as it was.
    /// </summary>
    private void SetBox(StorePackage? package)
    {
        if (m_ForceBoxType != kBoxType_None)
            m_BoxNum = m_ForceBoxType;
        else if (package is null)
            m_BoxNum = Runtime.Random.Range(0, s_GachaBoxIcons.Length);
        else if (Array.IndexOf(s_GachaBoxIcons, FindChest(package)?.name ?? Chest) is >= 0 and var row)
            m_BoxNum = row;
    }

    /// <summary>
    /// Returns the first asset tagged GachaChest, or null if there is none.
    /// </summary>
    internal static AssetInfo? FindChest(StorePackage package) =>
        Array.Find(package.assets, static asset => asset.assetTypeTagsList.Contains("GachaChest"));

    /// <summary>
    /// Called by the ModalState setter after the new value is stored. States without a case need no
    /// action on entry.
    /// </summary>
    private void Enter(MysteryBoxModalState state)
    {
        switch (state)
        {
            case MysteryBoxModalState.Intro:
                Trigger("Intro");
                PlayChest(BoxAnimState.Closed);
                break;
            case MysteryBoxModalState.Closed:
                PlayChest(BoxAnimState.Tapme);
                break;
            case MysteryBoxModalState.Opening:
                ShowItem(isFirst: true);
                break;
            // For later items the chest is already open, so the view is refilled here. The first
            // item skips this and falls to the next case.
            case MysteryBoxModalState.ShowItem when m_CurrentItemIndex > 0:
                ShowItem(isFirst: false);
                break;
            case MysteryBoxModalState.ShowItem:
                Trigger("ShowItem");
                break;
            case MysteryBoxModalState.Open:
                SetSpeed(1);
                m_Clicks.Show();
                // A single item never reaches the summary, where OnClicked would make this offer.
                if (m_Items.Count == 1)
                    OfferAgain();
                break;
            case MysteryBoxModalState.Summary:
                TriggerOfFlow("StartSummary");
                break;
            case MysteryBoxModalState.SummaryItems:
                AddSummaryItems();
                (m_CurrentItemIndex, m_SummaryItemTimer) = (0, 0);
                break;
            case MysteryBoxModalState.Complete:
                m_Clicks.Show();
                TriggerOfFlow("Complete");
                break;
            // No summary views exist, so the window is closing straight from its single item.
            case MysteryBoxModalState.Outro when m_SummaryItemList.Count == 0:
                Trigger("OutroOfOne");
                break;
            case MysteryBoxModalState.Outro:
                TriggerOfFlow("Outro");
                break;
        }
    }

    /// <summary>
    /// Shows the button that buys the package again, if there is a seller and it still allows that.
    /// </summary>
    private void OfferAgain()
    {
        if (m_CookingStoreBuyAgainDelegate is not { } seller || !seller.CanBuyAgain())
            return;
        m_CookingStoreBuyAgainButtonItemSlot.PopulateForItem(seller.GetBuyAgainItem());
        m_CookingStoreBuyAgainButtonRoot.IsActive = true;
    }
}
