/*
 * Shows the heroine and the guest views. At the start the heroine is put off-screen and called in,
 * whatever data exists; the guest list and the rewards follow only if both the configuration and
 * the player's data of one guest are found. While enabled, it also answers the rewards info button
 * by opening a list from the bundle.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developer scene: views of guests and the heroine that no screen uses at the moment.</summary>
public sealed class LibrarySample : Component
{
    public const string Bundle = "bundle_library_sample_scene";

    private const int Odette = 1;

    [Authored] internal CharacterLibraryScroller m_Guests;
    [Authored] internal CharacterDetailsRewards m_Rewards;
    [Authored] internal LevelOutroPimsy m_Nell;

    /// <summary>Off-screen starting position of the heroine.</summary>
    [Authored] internal CanvasTransform m_Wings;

    /// <summary>
    /// Looked up at each use, so it can be null at one time and present later.
    /// </summary>
    private static Character? Guest => CharacterDataUtils.GetCharacterConfig(Odette);

    public void ShowOutfit() => SceneManager.Instance.PushScene(ScenePaths.kAvatarPurchaseOutfitModal);

    public void CallNell() => m_Nell.MoveIn(skip: false, Cheer);

    public void DismissNell() => m_Nell.MoveOut(skip: false, null);

    protected override void Enabled() =>
        GameEventManager.AddObserver<CharacterLevelUpRewardsInfoButtonPressedEvent>(ShowContents);

    protected override void Started()
    {
        // The position has to be known before SetToOffscreen, which takes none itself, and both
        // come before the entrance.
        m_Nell.SetOffscreenDestTransform(m_Wings);
        m_Nell.SetToOffscreen();
        CallNell();
        // Guests need a logged-in player.
        if (Guest is not { } guest || CharacterDataUtils.GetCharacterData(Odette) is not { } data)
            return;
        m_Guests.Populate();
        m_Rewards.Populate(data, guest);
    }

    /// <summary>
    /// Names the same method as Enabled, so that enabling again does not leave two observers.
    /// </summary>
    protected override void Disabled() =>
        GameEventManager.RemoveObserver<CharacterLevelUpRewardsInfoButtonPressedEvent>(ShowContents);

    private static void ShowContents(GameEvent pressed) =>
        SceneManager.Instance.PushScene(new AssetPath(Bundle, "CharacterLevelRewards"), static scene =>
        {
            var list = SceneUtils.GetComponentInScene<CharacterLevelRewardsList>(scene);
            // The guest is looked up again after the scene has been pushed; without it the list
            // stays empty.
            if (list != null && Guest is { } guest)
                list.Populate(guest);
        });

    private void Cheer() => m_Nell.SetPimsyState(LevelOutroController.OutroPimsyState.GotAllStars, null);
}
