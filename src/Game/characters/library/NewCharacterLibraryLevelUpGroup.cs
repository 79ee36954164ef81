/*
 * Fills the level-up panel of the guest library for one guest. Populate picks one of three
 * containers by the guest's type, closes the tooltip, fills the list of upcoming rewards in it and
 * then shows the single next reward. The info button only opens the tooltip, so Populate must have
 * run for the guest before. The reward panel is hidden when no further level brings a reward.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Requirements and reward for a guest's next level.</summary>
public sealed class NewCharacterLibraryLevelUpGroup : Component
{
    [Authored] internal SceneObject m_RegularCharacterContainer, m_GoonCharacterContainer, m_AnimalCharacterContainer;
    [Authored] internal Image m_AnimalCharacterBanner;
    [Authored] internal CharacterLevelUpInfo m_CharacterLevelUp;

    /// <summary>Has a <see cref="NewCharacterLibraryUpcomingRewards"/>.</summary>
    [Authored] internal SceneObject m_NextRewardsTooltip;

    /// <summary>Contains everything about the next reward.</summary>
    [Authored] internal SceneObject m_NextRewardPanel;
    [Authored] internal AsyncImageLAF m_NextRewardAsyncImage;
    [Authored] internal Label m_NextRewardText;

    /// <summary>Names the level that brings it.</summary>
    [Authored] internal Label m_NextRewardLevelText = null!;

    [Authored] internal Animator m_Animator;

    public void Populate(Character config, CharacterData data)
    {
        // Specialist selects the animal container. The regular one is for types other than
        // Specialist and Goon, and only there is the level-up info filled.
        var (isAnimal, isGoon) = (config.type == Character.Type.Specialist, config.type == Character.Type.Goon);
        GameObjectUtils.LazySetActive(m_RegularCharacterContainer, !isAnimal && !isGoon);
        GameObjectUtils.LazySetActive(m_GoonCharacterContainer, isGoon);
        GameObjectUtils.LazySetActive(m_AnimalCharacterContainer, isAnimal);
        // Bundle and name must both be non-empty, otherwise no banner is loaded.
        if (isAnimal
            && config.GetAsset("banner", "character_library") is { bundle.Length: > 0, name.Length: > 0 } banner)
            StoreUIUtils.LoadImageFromBundle(m_AnimalCharacterBanner, banner.bundle, banner.name);
        if (!isAnimal && !isGoon)
            m_CharacterLevelUp.Populate(config);

        EnableNextRewardsTooltip(false);
        // The tooltip has just been switched off, so the search must include inactive objects.
        var upcoming = m_NextRewardsTooltip.FindBelow<NewCharacterLibraryUpcomingRewards>(withInactive: true);
        if (upcoming != null)
            upcoming.Populate(config, data);
        ShowNextReward(config, data);
    }

    public void OnInfoButtonPressed()
    {
        EnableNextRewardsTooltip(true);
        PlayAnimation("upcoming_rewards_bubble_intro");
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    public void OnDismissNextRewardsTooltip()
    {
        EnableNextRewardsTooltip(false);
        AudioManager.Instance.PlaySound("event:/sfx/level_outro_screen/star_pops_in");
    }

    public void PlayAnimation(string clip) => m_Animator.Play(clip);

    public void EnableNextRewardsTooltip(bool value) => GameObjectUtils.LazySetActive(m_NextRewardsTooltip, value);

    private void ShowNextReward(Character config, CharacterData data)
    {
        var ids = CharacterDataUtils.GetAllCharacterLevelRewardIds(config);
        // The reward for level n is at index n - 1, so the current level is the index of the next
        // reward: at level 3 with 5 ids, ids[3] is fetched and labelled level 4. At level 5 the
        // index would be out of range, so there is no reward.
        var reward = data.Level < ids.Length ? RewardManager.Instance.GetRewardSync(ids[data.Level]) : null;
        GameObjectUtils.LazySetActive(m_NextRewardPanel, reward is not null);
        if (reward is null)
            return;
        m_NextRewardLevelText.Localize("CharacterLibrary:NextGift", data.Level + 1);
        m_NextRewardAsyncImage.SetSpriteAsync(reward.GetIcon());
        m_NextRewardText.Localize(reward.locIdName);
    }
}
