/*
 * Puts one guest on the stage and decides which skin is worn there. Populate first settles whether
 * a skin is being tried on, then UpdateSelectedCharacterAnimation hides the old figure, picks the
 * skin and calls Show, which waits for the bundle if it is not open yet. A picked skin that is
 * neither worn nor tried on is also sent to the server by PutOn. The current config, the skin
 * tried on and the current figure are kept between calls, so that late callbacks and celebrations
 * can be checked against the guest now on stage.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a guest in any skin, including those that the player does not own. Figures are cached per skin and only shown
/// and hidden.
/// </summary>
public sealed partial class NewCharacterLibraryCharacterView : Component
{
    public const string kIdleAnimName = "WaitingInLine1";
    public const string kCinematicIdleAnimName = "CinematicIdle";
    public const string kDanceAnimName1 = "Dance1";
    public const string kDanceAnimName2 = "Dance2";
    public const string kCheerAnimName = "CheerStanding";
    public const string kCheerAnimName2 = "Cheer";
    public const string kPokeAnimName = "Tap";

    /// <summary>
    /// Skins are tested with &gt; 0, so 0 counts as no skin as well.
    /// </summary>
    private const int NoSkin = -1;
    /// <summary>
    /// Local Y of the countdown for guests of type Specialist; it is 0 for the others.
    /// </summary>
    private const float BannerRoom = 150;

    /// <summary>
    /// In order of preference: the first one that the figure has is played.
    /// </summary>
    private static readonly string[] s_Celebrations =
        [kDanceAnimName1, kDanceAnimName2, kCheerAnimName, kCheerAnimName2];

    [Authored] internal SceneObject m_SelectedCharacterAnimParent;
    [Authored] internal Label m_CharacterLevelText;
    [Authored] internal SceneObject? m_CharacterLevelParent, m_LevelBadge;

    [Authored] internal CelebrationBurst m_ConfettiParticleSystem;

    /// <summary>Covers the change to another guest.</summary>
    [Authored] internal CelebrationBurst m_CharacterSwitchParticleSystem;

    [Authored] internal MarrowickUITimer? m_LimitedTimeCountdownTimer;
    [Authored] internal SceneObject? m_LimitedTimeCountdownParent;

    /// <summary>
    /// Figures are created under m_SelectedCharacterAnimParent and reused, so other code must copy
    /// them and not destroy them.
    /// </summary>
    private readonly Dictionary<(int Character, int Skin), SceneObject> m_CachedAnimGraphics = [];
    private Character? m_CurrentCachedConfig;
    private SkeletonGraphic? m_CurrentlySelectedCharacterGraphic;
    /// <summary>
    /// Skin that the guest on stage tries on without the player owning it. It survives data updates
    /// for the same guest and is dropped when another guest comes.
    /// </summary>
    private int m_PreviewSkinOverrideId = NoSkin;

    /// <param name="skinOverrideId">Selected skin, or below 1.</param>
    /// <param name="isLockedSkin">Whether the player does not own the skin.</param>
    public void Populate(Character characterConfig, CharacterData cData, int skinOverrideId, bool isLockedSkin)
    {
        // Also true on the first call, when there is no config yet.
        var isOther = m_CurrentCachedConfig?.id != characterConfig.id;
        m_CurrentCachedConfig = characterConfig;
        // A skin that was tried on and has been won since is put on.
        if (!isOther && skinOverrideId <= 0 && cData.OwnedSkins.Contains(m_PreviewSkinOverrideId))
            skinOverrideId = m_PreviewSkinOverrideId;
        // Picking locked skin 7 for the guest on stage stores 7. A later update with −1 leaves it,
        // so the skin stays on. Once 7 is owned, the step above makes it the override and this
        // line clears the preview, so that the skin is then equipped and not just shown. It must
        // therefore run before the figure is updated.
        if (isOther || skinOverrideId > 0)
            m_PreviewSkinOverrideId = !isOther && isLockedSkin ? skinOverrideId : NoSkin;
        UpdateSelectedCharacterAnimation(characterConfig, skinOverrideId);
        ShowLevel(characterConfig, cData);
        // Skin changes and data updates for the same guest go without the effect.
        if (isOther)
            PlayCharacterSwitchParticles(true);
    }

    /// <summary>Returns null while the bundle is not open.</summary>
    public SceneObject? GetCachedCharacterGraphic(Character characterConfig, int skinId)
    {
        var key = (characterConfig.id, skinId);
        var graphic = m_CachedAnimGraphics.GetValueOrDefault(key);
        if (graphic != null)
            return graphic;
        graphic = CreateCharacterGraphic(characterConfig, skinId, m_SelectedCharacterAnimParent);
        // Only successes are stored, so a figure whose bundle was not open is tried again on the
        // next call.
        if (graphic != null)
            m_CachedAnimGraphics[key] = graphic;
        return graphic;
    }

    /// <summary>Returns the guest after a level-up, wearing the skin that it has brought.</summary>
    internal SceneObject? GetCharacterGraphicAfterLevelUp(CharacterLibraryDisplayLevelUpFlourishEvent news)
    {
        // Takes the first skin among the rewards, whose refId is the skin id. Without one, or when
        // its figure cannot be created, the guest appears in the current skin.
        var won = Array.Find(news.rewards, static item => item.type == AwardableItemType.CharacterSkin);
        var dressed = won is null ? null : GetCachedCharacterGraphic(news.characterConfig, won.refId);
        if (dressed == null)
            return GetCachedCharacterGraphic(news.characterConfig, news.characterData.CurrentSkinId);
        // Until the player data is updated, the previous skin is shown here.
        dressed.IsActive = false;
        return dressed;
    }

    public void OnPokeButtonPressed()
    {
        var graphic = m_CurrentlySelectedCharacterGraphic;
        // Taps during the poke animation are ignored, so that neither sound nor movement starts
        // over.
        if (graphic == null || IsCharacterAnimationPlaying(graphic, kPokeAnimName))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/map/common_cutscene/object_spawn_funny_2");
        PlayCharacterAnimation(graphic, kPokeAnimName, ReturnToIdle, loop: false);
    }

    public void PlayCelebrationAnimation(SkeletonGraphic? graphic)
    {
        if (Array.Find(s_Celebrations, name => CanPlayAnimation(graphic, name)) is { } dance)
            PlayCharacterAnimation(graphic, dance, ReturnToIdle, loop: false);
    }

    public void PlayConfettiParticles(bool play) => Play(m_ConfettiParticleSystem, play);

    public void PlayCharacterSwitchParticles(bool play) => Play(m_CharacterSwitchParticleSystem, play);

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibraryCelebrateEvent>(OnCelebrate);
        PlayConfettiParticles(false);
        PlayCharacterSwitchParticles(false);
    }

    protected override void Disabled() => GameEventManager.RemoveObserver<CharacterLibraryCelebrateEvent>(OnCelebrate);

    /// <summary>
    /// Hides the burst in either case; with play false that is all, which is how Enabled clears
    /// both effects.
    /// </summary>
    private static void Play(CelebrationBurst burst, bool play)
    {
        SceneNodeView.SetActive(burst, false);
        if (play)
            burst.Play();
    }

    private void OnCelebrate(GameEvent e)
    {
        // The event comes from the callback given to the rewards window, by which time another
        // guest may be on stage. That guest must not celebrate.
        if (m_CurrentlySelectedCharacterGraphic == null
            || ((CharacterLibraryCelebrateEvent)e).CharacterId != m_CurrentCachedConfig?.id)
            return;
        PlayCelebrationAnimation(m_CurrentlySelectedCharacterGraphic);
        PlayConfettiParticles(true);
    }

    private void ReturnToIdle() => PlayIdleAnimation(m_CurrentlySelectedCharacterGraphic);

    private void UpdateSelectedCharacterAnimation(Character character, int skinOverrideId)
    {
        // Done before any early return, so that the stage is empty, and does not show the wrong
        // guest, while a bundle loads or when data or a figure is missing.
        if (m_CurrentlySelectedCharacterGraphic != null)
            m_CurrentlySelectedCharacterGraphic.SceneObject.IsActive = false;
        if (CharacterDataUtils.GetCharacterData(character.id) is not { } data)
            return;
        var worn = CharacterDataUtils.GetShownSkinId(data);
        // A picked skin wins over one tried on, and that over the worn one. With 3 worn and 7
        // tried on, no pick shows 7 and a pick of 5 shows 5.
        var skinId = skinOverrideId > 0 ? skinOverrideId : m_PreviewSkinOverrideId > 0 ? m_PreviewSkinOverrideId : worn;
        ShowCountdown(character, data, skinId);
        if (CharacterDataUtils.GetUIAssetForCharacter(character, skinId) is not { } asset)
            return;
        Show(character, skinId, asset.bundle);
        // For the guest on stage, a locked skin equals the preview id and is only shown. The
        // request does not wait for the bundle, so it can go out before the figure appears.
        if (skinId != worn && skinId != m_PreviewSkinOverrideId)
            PutOn(character.id, skinId);
    }

    private void Show(Character character, int skinId, string bundle)
    {
        var queue = DLCController.Instance.BundleQueue;
        if (!queue.IsOpened(bundle))
        {
            queue.QueueForOpen(bundle, BundleQueue.kLoadPriorityUrgent, (_, _, _) =>
            {
                // The view may be gone or show another guest by now. Requiring the open bundle
                // also keeps a failed load from queueing itself again without end.
                if (this != null && m_CurrentCachedConfig == character && queue.IsOpened(bundle))
                    Show(character, skinId, bundle);
            });
            return;
        }
        var shown = GetCachedCharacterGraphic(character, skinId);
        if (shown == null)
            return;
        // Needed again here, because a figure may have been shown while this one waited for its
        // bundle.
        if (m_CurrentlySelectedCharacterGraphic != null)
            m_CurrentlySelectedCharacterGraphic.SceneObject.IsActive = false;
        // Acts on the outgoing figure, as the field changes only afterwards. Otherwise a cached
        // figure hidden in the middle of a dance could come back still dancing. The new one began
        // to idle when it was created.
        ReturnToIdle();
        m_CurrentlySelectedCharacterGraphic = shown.GetComponent<SkeletonGraphic>();
        shown.IsActive = true;
    }

    private static void PutOn(int characterId, int skinId)
    {
        CharacterLibrarySkinEquipRequestStartedEvent.Post();
        // The callback ignores the result, so the finished event follows a failed request too, and
        // whoever waits for it is released.
        CharacterHttpController.Instance.IssueEquipSkinRequest(
            characterId, skinId, static (_, _) => CharacterLibrarySkinEquipRequestFinishedEvent.Post());
        LocalSaveManager.Instance.MarkCharacterSkinIdAsViewed(skinId);
    }

    private void ShowLevel(Character character, CharacterData data)
    {
        // Three cases: a Specialist has no level display, a Goon has a fixed text without the
        // badge, and all others have their level with the badge.
        GameObjectUtils.LazySetActive(m_CharacterLevelParent, character.type != Character.Type.Specialist);
        if (character.type == Character.Type.Specialist)
            return;
        var isGoon = character.type == Character.Type.Goon;
        m_CharacterLevelText.Text =
            isGoon ? StringManager.Instance.GetString("CharacterLibrarySlot:Goon")
                : StringUtils.FormatNumber(data.Level);
        GameObjectUtils.LazySetActive(m_LevelBadge, !isGoon);
    }

    /// <summary>Shows how long a skin that the player does not own can still be won.</summary>
    private void ShowCountdown(Character character, CharacterData data, int skinId)
    {
        // Both objects are optional; without either one there is no countdown.
        if (m_LimitedTimeCountdownTimer == null || m_LimitedTimeCountdownParent == null)
            return;
        var end = ExpiryUtils.GetSoonestExpiryTimeMS(
            AwardableItemType.CharacterSkin, skinId, ServerTimeController.Instance.GetServerDateTime());
        m_LimitedTimeCountdownTimer.PopulateEndDateMS(end);
        // An end of 0 means that there is no time limit to show.
        SceneNodeView.SetActive(m_LimitedTimeCountdownTimer, end > 0 && !data.OwnedSkins.Contains(skinId));
        m_LimitedTimeCountdownParent.Transform.LocalPosition =
            new Vector3(0, character.type == Character.Type.Specialist ? BannerRoom : 0, 0);
    }
}
