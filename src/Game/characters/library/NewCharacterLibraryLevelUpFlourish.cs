using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Celebrates a guest's level-up, then hands out the reward.</summary>
public sealed class NewCharacterLibraryLevelUpFlourish : Component
{
    /// <summary>Dance animations, of which the first available one is played.</summary>
    private static readonly string[] s_Dances =
    [
        NewCharacterLibraryCharacterView.kDanceAnimName2, NewCharacterLibraryCharacterView.kDanceAnimName1,
        NewCharacterLibraryCharacterView.kCheerAnimName, NewCharacterLibraryCharacterView.kCheerAnimName2,
        NewCharacterLibraryCharacterView.kIdleAnimName,
    ];

    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_NewLevelText;
    [Authored] internal SceneObject m_LevelUpCharacterParent;
    [Authored] internal ItemDisplay m_Reward;

    private CharacterData? m_LevelUpCharacterData;
    private ItemQuantity[] m_LevelUpRewards = [];
    private RewardForClient? m_LevelUpRewardForClient;

    /// <summary>Whether this window says all about the reward, so that it need not be shown again.</summary>
    private bool IsRewardShown => m_LevelUpRewards is [var reward] && RewardsModal.IsPlain(reward);

    /// <param name="data">State before the level-up.</param>
    /// <param name="characterSkinObject">Figure to copy.</param>
    public void Populate(
        Character config, CharacterData data, ItemQuantity[] rewards, RewardForClient? rewardForClient,
        SceneObject? characterSkinObject)
    {
        (m_LevelUpCharacterData, m_LevelUpRewards, m_LevelUpRewardForClient) = (data, rewards, rewardForClient);
        m_NewLevelText.Text = StringUtils.FormatNumber(data.Level + 1);
        ShowFigure(characterSkinObject);
        m_Reward.SceneObject.IsActive = IsRewardShown;
        if (IsRewardShown)
            m_Reward.Populate(m_LevelUpRewards[0], backupTag: "large");
        m_Animator.Play("level_up_flourish");
    }

    public void OnDismissButtonPressed()
    {
        if (m_LevelUpCharacterData is not { } data)
            return;
        m_LevelUpCharacterData = null;
        CharacterLibraryDismissLevelUpFlourishEvent.Post();
        SceneUtils.DisplayPigOrRewardsModal(
            m_LevelUpRewardForClient, m_LevelUpRewards, () => CharacterLibraryCelebrateEvent.Post(data.id),
            fastCollect: IsRewardShown, reason: StringManager.Instance.GetString("CharacterLibrary:NewLevel"));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
    }

    protected override void Enabled() => ProgressToasterController.Instance.InihibitToasters();

    protected override void Disabled() => ProgressToasterController.InstanceOrNull?.AllowToasters();

    private void ShowFigure(SceneObject? figure)
    {
        m_LevelUpCharacterParent.DetachAndDestroyChildren();
        if (figure == null)
            return;
        var copy = figure.CopyUnder(m_LevelUpCharacterParent);
        copy.Transform.LocalPosition = Vector3.Zero;
        copy.IsActive = true;
        var graphic = copy.FindBelow<SkeletonGraphic>(withInactive: true);
        if (Array.Find(s_Dances, name => NewCharacterLibraryCharacterView.CanPlayAnimation(graphic, name)) is { } dance)
            NewCharacterLibraryCharacterView.PlayCharacterAnimation(graphic, dance, null, loop: true);
    }
}
