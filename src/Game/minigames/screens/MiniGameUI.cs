/*
 * Fills the mini-game tab with slots and makes the open tab known as CurrentInstance. Created sets
 * that shared reference, Started builds the slots and restores the scroll position, and Destroyed
 * clears the reference. MiniGamePlays.RememberWayBack uses it to save the position before a game
 * starts.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab with all mini-games.</summary>
public sealed class MiniGameUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal SceneObject m_MiniGameSlotPrefab = null!;
    [Authored] internal SceneObject m_ComingSoonSlotPrefab = null!;

    /// <summary>Hidden while there is no leaderboard.</summary>
    [Authored] internal SceneObject m_BoardButton = null!;

    private readonly MiniGamesSlotController m_MiniGamesSlotController = new();

    /// <summary>Null while the tab is closed.</summary>
    public static MiniGameUI? CurrentInstance => GameState.Of<Shared>().Current;

    public ProgressModal ProgressModal => m_ProgressModal;

    public ProgressModalSlotManager SlotManager => m_SlotManager;

    public void OnBoardButtonClicked() => MiniGamesManager.Instance.ShowCurrentLeaderboard();

    protected override void Created() => GameState.Of<Shared>().Current = this;

    protected override void Started()
    {
        m_MiniGamesSlotController.Init(m_SlotManager, m_MiniGameSlotPrefab, m_ComingSoonSlotPrefab);
        m_MiniGamesSlotController.CreateInitialMiniGameSlot();
        m_MiniGamesSlotController.AddOrRemoveEventsAreComingSoonSlot();
        // Comes after the slots have been created, so that the saved position has something to
        // refer to.
        m_SlotManager.Scrolled = MiniGamesManager.Instance.PositionInList;
        // Used up once: without another game in between, the next opening starts at 0.
        MiniGamesManager.Instance.PositionInList = 0;
        m_BoardButton.IsActive = MinigameLeaderboardData.IsValid(MiniGamesManager.Instance.CurrentEpisodeLeaderboard);
    }

    protected override void Destroyed()
    {
        // If a newer tab has registered before this one is destroyed, its reference has to stay.
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
    }

    private sealed class Shared
    {
        public MiniGameUI? Current;
    }
}
