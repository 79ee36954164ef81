using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// List of rows. When the player has climbed since the last visit, their row is animated past the others.
/// </remarks>
public abstract partial class ALeaderboardModal
{
    [Authored] internal ScrollView m_LeaderboardSlotScrollRect;
    [Authored] internal SceneObject m_LeaderboardSlotContainer;
    [Authored] internal SceneObject m_LeaderboardUISlotPrefab;
    [Authored] internal ChildIndexTweener m_ChildIndexTweener;

    /// <summary>Fade-in time of the list in seconds.</summary>
    [Authored] internal float m_LeaderboardNodeFadeTime = 0.25f;

    private readonly List<ALeaderboardUISlot> m_LeaderboardUISlotInstances = [];

    /// <summary>Position in the list from 1, or 0.</summary>
    private int m_PlayerPlace;

    private protected ALeaderboardUISlot? m_PlayerSlot { get; private set; }

    /// <summary>From 1; below 1 when the player has not seen the leaderboard yet.</summary>
    private protected abstract int LastViewedPlace { get; set; }

    private CanvasGroup? Fading => m_LeaderboardSlotContainer.GetComponent<CanvasGroup>();

    public void ClearLeaderboarSlots(int numSlots)
    {
        if (m_LeaderboardUISlotInstances.Count == numSlots)
            return;
        m_LeaderboardSlotContainer.DetachAndDestroyChildren();
        m_LeaderboardUISlotInstances.Clear();
        for (var i = 0; i < numSlots; i++)
        {
            var row = m_LeaderboardUISlotPrefab.CopyUnder(m_LeaderboardSlotContainer);
            row.IsActive = true;
            m_LeaderboardUISlotInstances.Add(row.GetComponent<ALeaderboardUISlot>()!);
        }
    }

    /// <summary>Moves the player's row from its old place to the new one, while the others make room.</summary>
    public void TriggerPlayerPlaceChange(ALeaderboardUISlot playerSlot, int startPlayerPlace, int endPlayerPlace)
    {
        playerSlot.SceneObject.SiblingIndex = startPlayerPlace - 1;
        ((CanvasTransform)m_LeaderboardSlotContainer.Transform).LayOutNow();
        m_ChildIndexTweener.SwapChildIndexes(startPlayerPlace - 1, endPlayerPlace - 1);
    }

    /// <summary>Centres the place as far as the scroll range allows.</summary>
    public void SnapScrollToPlace(int place)
    {
        if (place >= 1 && place <= m_LeaderboardUISlotInstances.Count)
            m_LeaderboardSlotScrollRect.MoveContentTo(ScrollRectUtils.GetCenteredAnchor(
                m_LeaderboardSlotScrollRect, m_LeaderboardUISlotInstances[place - 1].Transform, 0.5f, clamp: true));
    }

    public void ShowLeaderboard()
    {
        var list = Fading;
        if (list != null)
            list.TweenAlpha(1, m_LeaderboardNodeFadeTime).WithEase(Ease.InOutSine);
    }

    /// <summary>Updates the number in the moving row as it passes others.</summary>
    public void UpdateTweener()
    {
        if (!m_ChildIndexTweener.SwapInProgress || m_PlayerSlot == null)
            return;
        ScrollToPlayer();
        var (own, height) = ((CanvasTransform)m_PlayerSlot.Transform, ((CanvasTransform)m_PlayerSlot.Transform).Rect.Height);
        var passed = m_LeaderboardUISlotInstances.FindIndex(slot => slot != m_PlayerSlot
            && MathF.Abs(((CanvasTransform)slot.Transform).AnchoredPosition.Y - own.AnchoredPosition.Y) < height);
        if (passed >= 0)
            m_PlayerSlot.SetLeaderboardPlace(passed + 1);
    }

    public void OnSwapInProgressChanged(bool swapInProgress)
    {
        if (m_PlayerSlot == null)
            return;
        m_PlayerSlot.SetMoving(swapInProgress, immediate: false);
        m_PlayerSlot.SetLeaderboardPlace(m_PlayerPlace);
        // The list does not scroll while rows move.
        if (!swapInProgress)
            ScrollToPlayer();
    }

    public void AddSwapInProgressListener()
    {
        RemoveSwapInProgressListener();
        m_ChildIndexTweener.OnSwapInProgressChanged += OnSwapInProgressChanged;
    }

    public void RemoveSwapInProgressListener() =>
        m_ChildIndexTweener.OnSwapInProgressChanged -= OnSwapInProgressChanged;

    public void OnSlotIconClicked(ALeaderboardUISlot originator) => LeaderboardUIChangeIcon.Open(
        m_LeaderboardUIChangeIconPrefab, m_MainGroup, originator, OnLeaderboardUIChangeIconDismissed);

    /// <param name="count">Number of rows; 0 when loading failed.</param>
    /// <param name="fill">Called with a row and its index.</param>
    private protected void ShowRows(int count, Action<ALeaderboardUISlot, int> fill)
    {
        if (!Live.Exists(this))
            return;
        if (count > 0)
        {
            var start = Math.Min(LastViewedPlace, count);
            ClearLeaderboarSlots(count);
            PopulateLeaderboardSlots(fill);
            if (m_PlayerPlace > 0)
                LastViewedPlace = m_PlayerPlace;
            if (m_PlayerSlot == null || start < 1 || start == m_PlayerPlace)
                ScrollToPlayer();
            else
                TriggerPlayerPlaceChange(m_PlayerSlot, start, m_PlayerPlace);
            ShowLeaderboard();
        }
        GameObjectUtils.LazySetActive(m_NoHighScoreText, count == 0);
        ShowLoadingWheel(false);
    }

    /// <summary>Shows the top of the list if the player is visible there, and otherwise centres their place.</summary>
    private void ScrollToPlayer()
    {
        var scroll = m_LeaderboardSlotScrollRect;
        scroll.Transform.LayOutNow();
        var view = ScrollRectUtils.GetViewRect(scroll).Rect.Height;
        if (m_PlayerSlot != null
            && (m_PlayerPlace - 0.5f) * ((CanvasTransform)m_PlayerSlot.Transform).Rect.Height < view)
            scroll.Position = Vector2.UnitY;
        else
            SnapScrollToPlace(m_PlayerPlace);
    }

    private void PopulateLeaderboardSlots(Action<ALeaderboardUISlot, int> fill)
    {
        (m_PlayerPlace, m_PlayerSlot) = (0, null);
        foreach (var (i, slot) in m_LeaderboardUISlotInstances.Index())
        {
            fill(slot, i);
            slot.SceneObject.SiblingIndex = i;
            slot.OnSlotIconClicked -= OnSlotIconClicked;
            slot.OnSlotIconClicked += OnSlotIconClicked;
            if (slot.IsPlayer)
                (m_PlayerPlace, m_PlayerSlot) = (i + 1, slot);
        }
    }
}
