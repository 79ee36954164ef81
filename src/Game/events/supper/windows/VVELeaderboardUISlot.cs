/*
 * Opens the venue event's reward tiers when the reward icon is tapped, or does nothing without an
 * instance.
 */
namespace Marrowick.Game;

public sealed class VVELeaderboardUISlot : LeaderboardUISlot
{
    public override void OnRewardIconClicked()
    {
        if (m_EventInstance is { } instance)
            VVELeaderboardTierInfoModal.Open(instance);
    }
}
