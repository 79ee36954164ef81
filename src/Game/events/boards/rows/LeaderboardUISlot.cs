using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A row of the leaderboard of a limited-time event.</summary>
public class LeaderboardUISlot : ALeaderboardUISlot
{
    /// <summary>Icon of the event's points.</summary>
    [Authored] internal AsyncImageLAF? m_ProjectPointsIcon;

    private protected LTEventInstance? m_EventInstance { get; private set; }

    /// <summary>Number of the tier that the place belongs to, or 0.</summary>
    public int leaderboardTier { get; private set; }

    public void Populate(LTEventInstance? eventInstance, MarrowickLeaderboardRow? row)
    {
        if (eventInstance is null || row is null)
            return;
        m_EventInstance = eventInstance;
        var player = row.player;
        Populate(
            row.rank,
            row.score,
            new LeaderboardPlayer(
                player?.displayName ?? "", player?.mementoId ?? 0, player?.streak ?? 0, player?.smpTags ?? [],
                row.IsPlayerRow()));
        if (m_ProjectPointsIcon != null)
            m_ProjectPointsIcon.SetSpriteAsync(eventInstance.ltEvent?.GetPPIcon());
        SetRewardIcon(eventInstance.instanceId, row.rank);
    }

    /// <summary>Hides the icon for places below the last tier.</summary>
    public void SetRewardIcon(int eventInstanceId, int rank)
    {
        var tier = Array.Find(m_EventInstance?.rewardTiers ?? [], tier => tier.id > 0 && tier.max >= rank);
        leaderboardTier = tier?.id ?? 0;
        if (tier is { reward: null })
            DebugUtils.LogError($"Unable to get reward for leaderboard tier: {tier.id}");
        ShowReward(tier?.reward, LeaderboardPrizes.GetIcon(tier?.reward));
    }

    public override void OnRewardIconClicked()
    {
        if (m_EventInstance is { } instance)
            LeaderboardTierInfoModal.Open(instance);
    }
}
