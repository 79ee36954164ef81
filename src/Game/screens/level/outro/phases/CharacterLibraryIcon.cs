/*
 * Animates a guest's card through its stay in the outro, from the hearts held before the shift to
 * those held now. Configure must come first, because it stores the guest and the hearts earned,
 * from which the bar, the gift and the loyalty card are derived. InitShowTransform then sets the
 * starting pose, Show flies the card in, Process fills the bars and Hide takes it away. Show,
 * Process and Hide each have a Skip variant that stops the running tweens and sets end values
 * directly. Refresh repeats Configure with current data and goes straight to the end of the
 * filling.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Card of a guest who gave hearts. It flies up, shows the progress to the guest's next level and loyalty card, and
/// flies away. Times are in seconds.
/// </summary>
public sealed class CharacterLibraryIcon : Component
{
    private const string Sounds = "event:/sfx/level_outro_screen/character_";
    private const float FadeOfFilling = 0.5f;
    /// <summary>
    /// Share from which a loyalty card counts as complete. HasNewCard and the end of FillLoyalty
    /// both use it, so the card and its flourish follow the same limit.
    /// </summary>
    private const float FullLoyalty = 0.999f;
    private const string Heart = " <sprite name=\"hearts\">";

    /// <summary>Parent of everything that moves and scales.</summary>
    [Authored] internal CanvasTransform m_Root = null!;

    [Authored] internal SceneObject m_imageBGNormal, m_imageBGUpgrade;
    [Authored] internal Image m_imageCharacter;

    /// <summary>Progress bar of the guest's hearts.</summary>
    [Authored] internal CanvasTransform m_imageProgressNormal;

    [Authored] internal SceneObject m_imageProgressFull;
    /// <summary>
    /// Width of the bar at a share of 1. At a length of 200, a share of 0.5 gives a width of 100.
    /// </summary>
    [Authored] internal float m_floatFullBarLength = 1;

    [Authored] internal Label m_textHeartEarned;

    [Authored] internal SceneObject m_imageHeart, m_imageLevelUp;

    /// <summary>The guest's level, on the heart.</summary>
    [Authored] internal Label m_Level;

    /// <summary>The mask rises to reveal the filling.</summary>
    [Authored] internal CanvasTransform m_CharacterLoyaltyMeterMask, m_CharacterLoyaltyMeterFill;

    [Authored] internal Image m_CharacterLoyaltyIcon;
    [Authored] internal VenueIconsConfig? m_VenueIconsConfig;

    /// <summary>Plays when the guest's loyalty card is unlocked.</summary>
    [Authored] internal CelebrationBurst m_LoyaltyUnlockFlourish;

    /// <summary>Opens the guest's gift, or the store that sells the new loyalty card.</summary>
    [Authored] internal Button m_GiftButton;

    [Authored] internal Material? m_RegularUIMaterial;
    [Authored] internal Material m_GreyscaleMaterial;

    [Authored] internal float m_StartY, m_MoveTime = 1, m_ToBounce1ScaleTime = 1, m_ToNormalScaleTime = 1;
    [Authored] internal Vector3 m_StartScale = Vector3.One, m_Bounce1Scale = Vector3.One, m_NormalScale = Vector3.One;
    [Authored] internal Ease m_MoveEasingFunc = Ease.Linear;
    /// <summary>
    /// The bounce height is added to the resting height, while m_HideY is the final position
    /// itself.
    /// </summary>
    [Authored] internal float m_HideBounceY, m_HideBounceYTime = 1, m_HideY, m_HideYTime = 1;
    [Authored] internal float m_HideBounceScaleTime = 1;
    [Authored] internal Vector3 m_HideBounceScale = Vector3.One;
    [Authored] internal float m_ProgressBarFillTime = 1, m_LoyaltyBarFillTime = 1;
    [Authored] internal Ease m_ProgressBarEasingFunc = Ease.Linear, m_LoyaltyBarEasingFunc = Ease.Linear;
    [Authored] internal float m_LevelUpScaleUpTime = 1, m_LevelUpScaleDownTime = 1;
    [Authored] internal float m_LevelUpScaleLarge = 1, m_LevelUpScaleNormal = 1;

    private GameCharacterInfo? m_GameCharacterInfo;
    /// <summary>
    /// Set only in Configure, so a level gained later changes HasGift only after Refresh.
    /// </summary>
    private CharacterSlotState m_CurrentState;
    /// <summary>
    /// Hearts from this shift, already contained in the guest's data. Subtracting them gives the
    /// count before the shift.
    /// </summary>
    private int m_TotalHeartsEarned;
    /// <summary>
    /// Loyalty upgrade for the selected venue. While it is null, the hearts in the venue and the
    /// loyalty share are 0 and no card is new.
    /// </summary>
    private CharacterVenueUpgrade? m_LoyaltyTarget;
    /// <summary>
    /// One slot for each kind of movement. A new tween replaces the one in its own slot and leaves
    /// the others running.
    /// </summary>
    private Tween? m_MoveSequence, m_ScaleSequence, m_ProgressFillSequence, m_LoyaltyUnlockSequence;
    private AudioEventInstance? m_ProgressFillSfx;
    /// <summary>
    /// Real time at which the gift or new card was first seen. Later calls keep the first value
    /// until InitShowTransform clears it.
    /// </summary>
    private double? m_GiftShownAt;

    /// <summary>Whether the guest has enough hearts for the next level, which brings a gift.</summary>
    internal bool HasGift => m_CurrentState == CharacterSlotState.kUpgrade;

    /// <summary>Whether the player seems to have overlooked the gift for a while.</summary>
    internal bool IsGiftOverlooked =>
        HasGift && Hearts is { } hearts && m_GameCharacterInfo!.data!.Hearts >= 2 * hearts.maxProgress;

    /// <summary>Seconds since the player sees the gift or the new loyalty card in its place; 0 before.</summary>
    internal double GiftAge => Runtime.Clock.RealTime - m_GiftShownAt ?? 0;

    /// <summary>Whether this shift completes the guest's loyalty card for the venue.</summary>
    internal bool HasNewCard { get; private set; }

    /// <summary>
    /// Gives -1 until a guest has been configured.
    /// </summary>
    internal int CharacterId => m_GameCharacterInfo?.config.id ?? -1;

    /// <summary>Hearts collected towards the next level; null when there is none.</summary>
    private ProgressUnit? Hearts => m_GameCharacterInfo is { data: { } data, config: var config }
        && CharacterDataUtils.GetCharacterHeartsProgress(data, config) is { maxProgress: > 0 } hearts ? hearts : null;

    private int HeartsInVenue => m_LoyaltyTarget is { } target
        ? m_GameCharacterInfo?.data?.GetHeartsInVenue(target.venueId) ?? 0
        : 0;

    /// <summary>
    /// The pattern rules out division by zero, and the cast avoids integer division: 30 of 120
    /// hearts give 0.25. Surplus hearts are cut off at 1.
    /// </summary>
    private float LoyaltyShare => m_LoyaltyTarget is { heartsToUnlock: > 0 and var needed }
        ? Math.Clamp((float)HeartsInVenue / needed, 0, 1)
        : 0;

    /// <summary>True if the loyalty card was not unlocked before this shift.</summary>
    private bool ShouldPlayLoyaltyAnimation =>
        m_LoyaltyTarget is { } target && HeartsInVenue - m_TotalHeartsEarned < target.heartsToUnlock;

    private static bool HasCards =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterLoyaltyUpgrades);

    /// <summary>
    /// Resting height of the shown card, shared by Show, SkipShow and the bounce in Hide.
    /// </summary>
    private float HalfHeight => m_Root.Size.Y / 2;

    /// <summary>
    /// Without character data nothing changes, and the card keeps what it showed before.
    /// </summary>
    public void Configure(GameCharacterInfo? characterInfo, Sprite? characterIcon, int heartsEarned)
    {
        if (characterInfo is not { data: { } data, config: var config })
            return;
        SceneObject.Name = $"character_{config.id}_icon";
        (m_GameCharacterInfo, m_TotalHeartsEarned) = (characterInfo, heartsEarned);
        m_imageCharacter.Sprite = characterIcon;
        m_Level.Text = StringUtils.FormatNumber(data.Level);
        // This is the state after the shift. The look chosen below may lag behind it until the bar
        // has filled.
        m_CurrentState =
            CharacterDataUtils.GetSlotState(data, config, CharacterDataUtils.IsCharacterCurrentlyLocked(data));
        // Begins at what the guest had before the shift, which may already have been enough.
        var before = Hearts is { } hearts ? Math.Clamp((data.Hearts - heartsEarned) / hearts.maxProgress, 0, 1) : 0;
        m_imageProgressNormal.SetSize(Axis.Horizontal, before * m_floatFullBarLength);
        // With 120 hearts, 30 of them new, and 100 needed, the shift began at 90, so the normal
        // look stays until the filling ends. With only 10 new ones it began at 110, and the gift
        // shows at once.
        ShowLook(m_CurrentState == CharacterSlotState.kUpgrade && before < 1 ? CharacterSlotState.kNormal : m_CurrentState);
        // Needs the guest and the earned hearts stored above, since the loyalty share is
        // calculated from them.
        InitLoyaltyMeter(config);
    }

    /// <summary>Says under the mouse what the guest's hearts are for now.</summary>
    internal void Explain() => HoverHint.SetText(m_Root.SceneObject, DescribeHearts());

    internal static Sprite? FindPortrait(Character guest) =>
        StoreUIUtils.CreateIconFromAssetInfo(CharacterDataUtils.GetPortrait(guest));

    /// <summary>Shows the progress of a guest who may have levelled up or changed clothes meanwhile.</summary>
    internal void Refresh()
    {
        if (m_GameCharacterInfo is not { config: var config })
            return;
        Configure(
            new GameCharacterInfo(config, CharacterDataUtils.GetCharacterData(config.id)), FindPortrait(config),
            m_TotalHeartsEarned);
        // Configure has put the bar back to its width before the shift, so it must be moved to the
        // end again.
        SkipProcess();
    }

    public void InitShowTransform()
    {
        m_Root.LocalPosition = m_Root.LocalPosition with { Y = m_StartY };
        m_Root.LocalScale = m_StartScale;
        // Makes GiftAge 0 again until the gift or card is next seen.
        m_GiftShownAt = null;
    }

    /// <summary>
    /// Relies on the look set by Configure. A gift that appears only after the filling gets its
    /// time in ShowLevelUp instead.
    /// </summary>
    public void Show()
    {
        AudioManager.Instance.PlaySound(Sounds + "images_fly_up");
        // The card of a guest who had enough hearts before shows the gift from the start.
        if (m_imageLevelUp.IsActive || HasNewCard && !HasGift)
            m_GiftShownAt ??= Runtime.Clock.RealTime;
        // The scaling follows the flight in the same sequence, so replacing this one tween stops
        // both.
        Run(ref m_MoveSequence, new Sequence()
            .Append(m_Root.TweenLocalPosition(new Vector3(0, HalfHeight, 0), m_MoveTime).WithEase(m_MoveEasingFunc))
            .Append(m_Root.TweenScale(m_Bounce1Scale, m_ToBounce1ScaleTime))
            .Append(m_Root.TweenScale(m_NormalScale, m_ToNormalScaleTime)));
    }

    public void SkipShow() => Put(HalfHeight, m_NormalScale);

    /// <param name="onProcessDone">Always called.</param>
    public void Process(Action? onProcessDone)
    {
        // Runs beside the hearts bar, and the callback doesn't wait for it.
        if (ShouldPlayLoyaltyAnimation)
            FillLoyalty(LoyaltyShare);
        // There is no next level to fill towards, so the step is done at once.
        if (Hearts is not { } hearts)
        {
            InvokeUtils.ProtectedInvoke(onProcessDone);
            return;
        }
        // A sound that is still playing is kept instead of starting a second one over it.
        m_ProgressFillSfx ??= AudioManager.Instance.PlaySound(Sounds + "bar_fill");
        // Only the width grows, from the value that Configure set.
        var full = m_imageProgressNormal.Size with { X = hearts.GetPercentage() * m_floatFullBarLength };
        Run(ref m_ProgressFillSequence, m_imageProgressNormal
            .TweenSize(full, m_ProgressBarFillTime).WithEase(m_ProgressBarEasingFunc)
            .OnEnd(() =>
            {
                StopBarFillSfx();
                // If the picture is already visible, the guest had enough hearts before the shift,
                // and it doesn't pop up or sound again.
                if (HasGift)
                    ShowLevelUp(skip: m_imageLevelUp.IsActive);
                InvokeUtils.ProtectedInvoke(onProcessDone);
            }));
    }

    /// <summary>
    /// Stops both fillings first, as they would otherwise go on overwriting the sizes set here.
    /// </summary>
    public void SkipProcess()
    {
        m_ProgressFillSequence?.Kill();
        m_LoyaltyUnlockSequence?.Kill();
        if (Hearts is { } hearts)
            m_imageProgressNormal.SetSize(Axis.Horizontal, hearts.GetPercentage() * m_floatFullBarLength);
        if (HasGift)
            ShowLevelUp(skip: true);
        else if (HasNewCard)
            m_GiftShownAt ??= Runtime.Clock.RealTime;
        SetLoyalty(LoyaltyShare);
        StopBarFillSfx();
    }

    /// <summary>
    /// Movement and scaling run at the same time, so they need separate slots. Using the move slot
    /// also ends a Show that is still running, including its scaling.
    /// </summary>
    public void Hide()
    {
        Run(ref m_MoveSequence, new Sequence()
            .Append(MoveTo(m_HideBounceY + HalfHeight, m_HideBounceYTime))
            .Append(MoveTo(m_HideY, m_HideYTime)));
        Run(ref m_ScaleSequence, m_Root.TweenScale(m_HideBounceScale, m_HideBounceScaleTime));

        Tween MoveTo(float y, float seconds) =>
            m_Root.TweenLocalPosition(new Vector3(0, y, 0), seconds).WithEase(m_MoveEasingFunc);
    }

    /// <summary>
    /// Ends at the same height and scale as Hide.
    /// </summary>
    public void SkipHide() => Put(m_HideY, m_HideBounceScale);

    /// <summary>
    /// Does nothing when no sound is playing. Clearing the reference lets the next Process start a
    /// new one.
    /// </summary>
    public void StopBarFillSfx()
    {
        m_ProgressFillSfx?.Stop(FadeOfFilling);
        m_ProgressFillSfx = null;
    }

    /// <summary>
    /// The tweens are bound to this component, but the sound is not and has to be stopped here.
    /// </summary>
    protected override void Destroyed() => StopBarFillSfx();

    /// <summary>
    /// Takes the field by reference, so the new tween is stored where the next call will find and
    /// kill it.
    /// </summary>
    private void Run(ref Tween? running, Tween next)
    {
        running?.Kill();
        running = next.BoundTo(this);
    }

    private void Put(float y, Vector3 scale)
    {
        // Either tween would move the card away from the place set below.
        m_MoveSequence?.Kill();
        m_ScaleSequence?.Kill();
        m_Root.LocalPosition = new Vector3(0, y, 0);
        m_Root.LocalScale = scale;
    }

    /// <summary>
    /// Takes the look as an argument because it can differ from m_CurrentState while a gift is
    /// still to be revealed. Maximum level and upgrade share the full bar and background, but only
    /// an upgrade shows the level-up picture, and only maximum level replaces the number of hearts
    /// with a text.
    /// </summary>
    private void ShowLook(CharacterSlotState look)
    {
        var isFull = look is CharacterSlotState.kMaxLevel or CharacterSlotState.kUpgrade;
        GameObjectUtils.LazySetActive(m_imageBGNormal, !isFull);
        GameObjectUtils.LazySetActive(m_imageBGUpgrade, isFull);
        SceneNodeView.SetActive(m_imageProgressNormal, !isFull);
        GameObjectUtils.LazySetActive(m_imageProgressFull, isFull);
        GameObjectUtils.LazySetActive(m_imageHeart, look is CharacterSlotState.kNormal or CharacterSlotState.kLocked);
        GameObjectUtils.LazySetActive(m_imageLevelUp, look == CharacterSlotState.kUpgrade);
        m_textHeartEarned.Text = (look == CharacterSlotState.kMaxLevel
            ? StringManager.Instance.GetString("Outro:Hearts:Max")
            : StringUtils.FormatNumbers($"+{m_TotalHeartsEarned}")) + Heart;
    }

    private void ShowLevelUp(bool skip)
    {
        ShowLook(CharacterSlotState.kUpgrade);
        m_GiftShownAt ??= Runtime.Clock.RealTime;
        // The pop below is named after the picture, so this stops an earlier one before the scale
        // is set.
        Runtime.Tweens.Kill(m_imageLevelUp);
        // Final scale, which is all that a skipped call needs. Otherwise the pop starts again from
        // almost nothing.
        m_imageLevelUp.Transform.LocalScale = new Vector3(m_LevelUpScaleNormal, m_LevelUpScaleNormal, 1);
        if (skip)
            return;
        AudioManager.Instance.PlaySound(Sounds + "images_upgrade_available");
        m_imageLevelUp.Transform.LocalScale = new Vector3(0.001f, 0.001f, 1);
        new Sequence()
            .Append(m_imageLevelUp.Transform.TweenScale(m_LevelUpScaleLarge, m_LevelUpScaleUpTime))
            .Append(m_imageLevelUp.Transform.TweenScale(m_LevelUpScaleNormal, m_LevelUpScaleDownTime))
            .BoundTo(this).Named(m_imageLevelUp);
    }

    /// <summary>
    /// Finds the venue's card and decides whether this shift completes it. If 100 hearts are needed
    /// and the guest has 105, then 20 new ones mean 85 before, so the card is new; with 3 new ones
    /// it was already unlocked at 102.
    /// </summary>
    private void InitLoyaltyMeter(Character config)
    {
        var venue = LevelSelectionController.Instance.SelectedVenue;
        m_LoyaltyTarget = CharacterDataUtils.GetCharacterLoyaltyUpgradeLevel(config, venue, 2);
        // Only logged. The method goes on, and the meter stays hidden because no card can be new
        // without a target.
        if (m_LoyaltyTarget is null)
            DebugUtils.LogError(
                "CharacterVenueUpgrade level 2 needs to be defined per-venue to calculate Loyalty unlock. "
                + $"Character Config: {config}. Venue: {venue}.");
        if (m_VenueIconsConfig != null && venue is not null && m_VenueIconsConfig.HasVenueIcon(venue.id))
            m_CharacterLoyaltyIcon.Sprite = m_VenueIconsConfig.GetVenueIcon(venue.id);
        // Only shown when this shift completes the card. Otherwise it would be a second count beside that of the level.
        HasNewCard = HasCards && ShouldPlayLoyaltyAnimation && LoyaltyShare >= FullLoyalty;
        // Switches the parent, so that everything beside the icon appears and disappears with it.
        SceneNodeView.SetActive(m_CharacterLoyaltyIcon.SceneObject.Parent, HasNewCard);
        // A card unlocked earlier starts full and in colour. Any other starts empty and grey, and
        // FillLoyalty raises it.
        var isOpen = !ShouldPlayLoyaltyAnimation;
        SetLoyalty(isOpen ? 1 : 0);
        SetLoyaltyMaterial(isOpen);
    }

    /// <summary>
    /// The first case that applies wins: gift, new card, next level, next card, then best friends.
    /// The text is empty without data or while the character tab is locked.
    /// </summary>
    private string DescribeHearts()
    {
        var texts = StringManager.Instance;
        if (m_GameCharacterInfo?.data is not { } data
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab))
            return "";
        // The hint for a gift depends on the button being active; without it the text is empty
        // rather than falling through to the other cases.
        if (HasGift)
            return m_GiftButton.SceneObject.IsActive ? texts.GetString("Outro:Hearts:LevelUp", data.Level + 1) : "";
        if (HasNewCard)
            return texts.GetString("Outro:Hearts:NewCard");
        if (Hearts is { } hearts)
            return texts.GetString("Outro:Hearts:ToLevel", (int)hearts.GetAmountNeeded(), data.Level + 1);
        // Reached only when there is no next level to collect for. With 80 of 100 hearts in the
        // venue, the text names the missing 20.
        return HasCards && m_LoyaltyTarget is { } card && card.heartsToUnlock > HeartsInVenue
            ? texts.GetString("Outro:Hearts:ToCard", card.heartsToUnlock - HeartsInVenue)
            : texts.GetString("Outro:Hearts:BestFriends");
    }

    /// <summary>
    /// Scales only the height: at a share of 0.25, a filling 80 high is revealed up to 20.
    /// </summary>
    private void SetLoyalty(float share) =>
        m_CharacterLoyaltyMeterMask.Size = m_CharacterLoyaltyMeterFill.Size * new Vector2(1, share);

    private void SetLoyaltyMaterial(bool isOpen) =>
        m_CharacterLoyaltyIcon.Material = isOpen ? m_RegularUIMaterial : m_GreyscaleMaterial;

    private void FillLoyalty(float share) => Run(ref m_LoyaltyUnlockSequence, m_CharacterLoyaltyMeterMask
        .TweenSize(m_CharacterLoyaltyMeterFill.Size * new Vector2(1, share), m_LoyaltyBarFillTime)
        .WithEase(m_LoyaltyBarEasingFunc)
        .OnEnd(() =>
        {
            // An incomplete card stays grey and gets no flourish.
            if (share < FullLoyalty)
                return;
            SetLoyaltyMaterial(isOpen: true);
            m_LoyaltyUnlockFlourish.Play();
        }));
}
