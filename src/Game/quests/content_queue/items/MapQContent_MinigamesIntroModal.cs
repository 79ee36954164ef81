/*
 * Announces a mini-game if it is valid, unlocked, active or scheduled, not yet viewed and not
 * announced by a twin. Consume checks this at its turn and counts the popup only if it passes.
 */
namespace Marrowick.Game;

/// <summary>Announces a mini-game once before it opens, and once when it is open.</summary>
public sealed class MapQContent_MinigamesIntroModal(MiniGame miniGame, AssetRequirementSet? minigamesAssetRequirements)
    : AMapQContentMinigame(ScenePaths.kMiniGamesIntroModal, minigamesAssetRequirements)
{
    public MiniGame MiniGame => miniGame;

    public override bool Consume()
    {
        if (ShouldShowIntroModalForEvent(miniGame, Now) && PlacementUtils.TryCount(Now, "news", "games"))
        {
            m_IsActive = true;
            MiniGamesIntroModal.Show(miniGame, OnDone);
        }
        return m_IsActive;
    }

    /// <summary>
    /// The viewed mark depends on the phase. If instance 7 was seen while upcoming, only
    /// MiniGames_Comingsoon is marked for 7, so it passes again under MiniGames_Intro once it is
    /// open.
    /// </summary>
    public bool ShouldShowIntroModalForEvent(MiniGame miniGame, DateTime now) =>
        miniGame.IsValid() && miniGame.IsUnlockLevelReached() && miniGame.IsActiveOrScheduled(now)
        && !ViewedItemManager.Instance.IsViewed(
            miniGame.IsUpcoming(now) ? ViewedItemType_IntId.MiniGames_Comingsoon : ViewedItemType_IntId.MiniGames_Intro,
            miniGame.instanceId)
        && !IsIntroOrOutroModalUpcomingOrActive(miniGame.instanceId);

    /// <summary>
    /// Compares instance ids, so items built from different objects for the same mini-game still
    /// match.
    /// </summary>
    public bool IsIntroOrOutroModalUpcomingOrActive(int minigameId) =>
        HasTwin<MapQContent_MinigamesIntroModal>(other => other.MiniGame.instanceId == minigameId);
}
