/*
 * Fills the level-up window with the new level, a look it unlocks, a dancing copy of the guest and
 * the rewards. Populate stores the data that the dismiss button needs later, so it must run before
 * each showing. Dismissing closes the window by an event, opens the rewards and finally lets the
 * guest on stage celebrate. Toasters are held back while the window is enabled.
 */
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

    /// <summary>Names a look for the town that the level has opened in the catalog.</summary>
    [Authored] internal Label m_NewLookText;

    /// <summary>Picture of that look, to the left of its name.</summary>
    [Authored] internal AsyncImageLAF m_NewLookIcon;

    /// <summary>Places for the rewards.</summary>
    [Authored] internal ItemDisplay[] m_Rewards = [];

    /// <summary>
    /// Null once dismissed, which marks the window as done until the next Populate.
    /// </summary>
    private CharacterData? m_LevelUpCharacterData;
    private ItemQuantity[] m_LevelUpRewards = [];
    private RewardForClient? m_LevelUpRewardForClient;

    /// <summary>Whether this window shows all rewards, so that they need no page of their own.</summary>
    private bool m_AreRewardsShown;

    /// <param name="data">State before the level-up.</param>
    /// <param name="characterSkinObject">Figure to copy.</param>
    public void Populate(
        Character config, CharacterData data, ItemQuantity[] rewards, RewardForClient? rewardForClient,
        SceneObject? characterSkinObject)
    {
        (m_LevelUpCharacterData, m_LevelUpRewards, m_LevelUpRewardForClient) = (data, rewards, rewardForClient);
        // The data is from before the level-up: level 4 is shown as 5, and the look is also
        // searched for level 5.
        m_NewLevelText.Text = StringUtils.FormatNumber(data.Level + 1);
        var look = StaticConfigController.Instance.Config?.mapItemGroups.Values.SelectMany(static group => group.mapItems.Values)
            .FirstOrDefault(item =>
                (item.prerequisiteCharacterId, item.prerequisiteCharacterLevel) == (config.id, data.Level + 1));
        var texts = StringManager.Instance;
        m_NewLookText.Text = look is null
            ? ""
            : texts.GetString(HudDock.GetLocIdForDockState("CharacterLibrary:NewLook"), [texts.GetString(look.GetNameLocId())]);
        // Comes after the text is set, because the picture is placed by the width of the text.
        ShowNewLook(look?.GetIcon());
        ShowFigure(characterSkinObject);
        ShowRewards(RewardsModal.Consolidate(rewards));
        m_Animator.Play("level_up_flourish");
    }

    private void ShowNewLook(AssetInfo? picture)
    {
        m_NewLookIcon.SceneObject.IsActive = picture is not null;
        if (picture is null)
            return;
        m_NewLookIcon.SetSpriteAsync(picture);
        var place = (CanvasTransform)m_NewLookIcon.Transform;
        // Adds a gap of a fifth of the picture's width. A text of 200 and a picture of 50 make 200
        // + 60 = 260, so the picture goes to X = −130.
        var width = m_NewLookText.GetLayoutSize(Axis.Horizontal).Preferred + place.Rect.Width * 1.2f;
        place.LocalPosition = place.LocalPosition with { X = -width / 2 };
    }

    public void OnDismissButtonPressed()
    {
        if (m_LevelUpCharacterData is not { } data)
            return;
        // Cleared before anything is posted, so that a second tap cannot hand out the rewards
        // again.
        m_LevelUpCharacterData = null;
        CharacterLibraryDismissLevelUpFlourishEvent.Post();
        // Receives the rewards as they came, not the consolidated list used for display. The
        // celebration waits for this callback.
        SceneUtils.DisplayPigOrRewardsModal(
            m_LevelUpRewardForClient, m_LevelUpRewards, () => CharacterLibraryCelebrateEvent.Post(data.id),
            fastCollect: m_AreRewardsShown, reason: StringManager.Instance.GetString("CharacterLibrary:NewLevel"));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
    }

    protected override void Enabled() => ProgressToasterController.Instance.InihibitToasters();

    /// <summary>
    /// Unlike Enabled, copes with a controller that no longer exists, as may happen when the game
    /// closes.
    /// </summary>
    protected override void Disabled() => ProgressToasterController.InstanceOrNull?.AllowToasters();

    private void ShowRewards(List<ItemQuantity> rewards)
    {
        // All or nothing: with 3 places, 3 rewards are shown, but 4 leave every place hidden and
        // are left to the rewards window.
        m_AreRewardsShown = rewards.Count <= m_Rewards.Length;
        for (var i = 0; i < m_Rewards.Length; i++)
        {
            m_Rewards[i].SceneObject.IsActive = m_AreRewardsShown && i < rewards.Count;
            if (m_Rewards[i].SceneObject.IsActive)
                m_Rewards[i].Populate(rewards[i], backupTag: "large");
        }
    }

    private void ShowFigure(SceneObject? figure)
    {
        // Runs even without a new figure, so that the guest of the last level-up does not remain.
        m_LevelUpCharacterParent.DetachAndDestroyChildren();
        if (figure == null)
            return;
        // The original stays in the stage's cache. It may be hidden or placed elsewhere, so the
        // copy is centred and activated.
        var copy = figure.CopyUnder(m_LevelUpCharacterParent);
        copy.Transform.LocalPosition = Vector3.Zero;
        copy.IsActive = true;
        var graphic = copy.FindBelow<SkeletonGraphic>(withInactive: true);
        // The idle animation comes last in the list, so a guest who cannot dance still moves. It
        // loops until the window is closed.
        if (Array.Find(s_Dances, name => NewCharacterLibraryCharacterView.CanPlayAnimation(graphic, name)) is { } dance)
            NewCharacterLibraryCharacterView.PlayCharacterAnimation(graphic, dance, null, loop: true);
    }
}
