/*
 * Fills a fixed set of places with the rewards of a guest's coming levels, hiding places for which
 * there is no reward.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for the next levels of a guest.</summary>
public sealed class NewCharacterLibraryUpcomingRewards : Component
{
    /// <summary>Each has a <see cref="NewCharacterLibraryLevelUpReward"/>.</summary>
    [Authored] internal List<SceneObject> m_NextRewardsObjects = [];

    public void Populate(Character characterConfig, CharacterData cData)
    {
        var ids = CharacterDataUtils.GetAllCharacterLevelRewardIds(characterConfig);
        foreach (var (i, place) in m_NextRewardsObjects.Index())
        {
            // The first place shows the next level: at level 4, place 0 takes ids[4], the reward
            // for level 5. With 6 ids, place 2 and later ones are hidden.
            var index = cData.Level + i;
            var reward = index < ids.Length ? RewardManager.Instance.GetRewardSync(ids[index]) : null;
            place.IsActive = reward is not null;
            var picture = place.FindBelow<NewCharacterLibraryLevelUpReward>(withInactive: true);
            if (reward is not null && picture != null)
                picture.Populate(reward);
        }
    }
}
