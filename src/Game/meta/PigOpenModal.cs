/*
 * Lets the player break a piggy bank in several hits, then shows the rewards. Populate picks the
 * skeleton and plays its intro, whose end enables the button. A click queues a hit animation, and
 * OnLabelComplete takes the queue forward as animations end. When the queue is empty after the
 * breaking hit, ShowRewards runs and later calls LetClose, which turns the same button into the
 * one that closes the window. If there is no piggy bank to show, Populate goes straight to
 * LetClose.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Piggy bank that the player breaks with a few taps to get the rewards.</summary>
public sealed partial class PigOpenModal : Component
{
    private const int kVaultPigMaxTaps = 2;
    private const string PARTICLE_LAYER_NAME = "TopUI";
    private const string Intro = "Intro", Idle = "Idle";
    private const float ParticleDelay = 0.1f, ParticleTime = 3;

    [Authored] internal SkeletonGraphic m_BGAnim;

    /// <summary>One per quality.</summary>
    [Authored] internal SkeletonGraphic[] m_PigAnims = [];

    /// <summary>Piggy bank of a vault.</summary>
    [Authored] internal SkeletonGraphic m_VaultPigAnim;

    /// <summary>Hits the piggy bank, and closes the window after the rewards.</summary>
    [Authored] internal Button m_BreakButton;

    /// <summary>Number of hits needed, per quality.</summary>
    [Authored] internal int[] m_MaxTaps = [];

    /// <summary>Animation speed while more hits are queued.</summary>
    [Authored] internal float m_FastForwardSpeed = 3;

    /// <summary>Says what a click does.</summary>
    [Authored] internal Label m_Hint;

    [Authored] internal Label m_ReasonLabel;

    [Authored] internal SceneObject m_particleTransform;
    [Authored] internal SceneObject m_particlePrefab;

    /// <summary>
    /// Animations still to play, the next one first. The one playing has already been removed.
    /// </summary>
    private readonly List<string> m_LabelsToPlay = [];
    private bool m_IsVaultPig;
    private StaticConfig.QualityType m_QualityLevel;
    /// <summary>
    /// Null until Populate has chosen one, and afterwards if there is none to open; clicks then hit
    /// nothing.
    /// </summary>
    private SkeletonGraphic? m_PigSpineAnimController;
    private int m_Taps;
    /// <summary>
    /// Set as soon as the last needed hit is clicked, before its animation has played.
    /// </summary>
    private bool m_BreakPig;
    private ClickSeries m_Clicks;
    private Action? m_CloseCallback;
    private MusicManager.MusicState m_PreviousMusicState;

    internal StaticConfig.QualityType QualityLevel => m_QualityLevel;

    /// <summary>
    /// Qualities count from 1, so quality 3 reads m_MaxTaps[2]. Populate leaves the skeleton null
    /// for a quality outside the array, and clicks then return before they get here.
    /// </summary>
    private int MaxTaps => m_IsVaultPig ? kVaultPigMaxTaps : m_MaxTaps[(int)m_QualityLevel - 1];

    public void Populate(
        bool isVaultPig,
        StaticConfig.QualityType qualityLevel,
        IReadOnlyList<ItemQuantity> items,
        Action? onCloseCallback)
    {
        (m_IsVaultPig, m_QualityLevel, m_CloseCallback) = (isVaultPig, qualityLevel, onCloseCallback);
        // Has to precede AddDisplays, which makes one display per merged item.
        Join(items);
        var row = (int)qualityLevel - 1;
        // Quality 0 gives row -1, for which ElementAtOrDefault returns null, as it does for a row
        // past the end. A vault needs neither items nor a valid quality.
        m_PigSpineAnimController = isVaultPig ? m_VaultPigAnim
            : items.Count > 0 && row < m_MaxTaps.Length ? m_PigAnims.ElementAtOrDefault(row)
            : null;
        if (m_PigSpineAnimController == null)
        {
            // The piggy bank could not be opened.
            LetClose();
            return;
        }
        AddDisplays();
        foreach (var pig in m_PigAnims)
            SceneNodeView.SetActive(pig, false);
        SceneNodeView.SetActive(m_VaultPigAnim, isVaultPig);
        // Comes after the loop, which has also hidden the chosen one.
        SceneNodeView.SetActive(m_PigSpineAnimController, true);
        Play(Intro);
    }

    /// <inheritdoc cref="RewardsModal.ShowReason"/>
    public void ShowReason(string reason) => m_ReasonLabel.Text = reason;

    public void OnBreakButtonPressed()
    {
        // Asked on each click, but the answer only counts once closing is allowed.
        var mayClose = m_Clicks.IsOver();
        if (m_CanClose)
        {
            if (mayClose)
                Close();
            return;
        }
        // Clicks after the breaking hit are dropped while its animation and the rewards play.
        if (m_BreakPig || m_PigSpineAnimController == null)
            return;
        m_Taps++;
        m_BreakPig = m_Taps >= MaxTaps;
        m_Hint.SceneObject.IsActive = !m_BreakPig;
        // With two hits needed, the first click queues "Tap1" and "Tap1Idle", the second only
        // "Tap2". Without an idle pose at the end the queue runs empty, which leads to the
        // rewards.
        var hit = $"Tap{m_Taps}";
        m_LabelsToPlay.Add(hit);
        if (!m_BreakPig)
            m_LabelsToPlay.Add(hit + Idle);
        PlayPigHitSfx();
        // Idle loops have no end callback, so the click itself must start the next animation. A
        // running hit is only sped up, and its own end moves the queue on.
        if (m_PigSpineAnimController.StartingLoop)
            OnLabelComplete(m_PigSpineAnimController.StartingAnimation);
        else
            m_PigSpineAnimController.TimeScale = m_FastForwardSpeed;
    }

    /// <summary>Plays the next queued animation. Skips the idle poses between two hits, except the last.</summary>
    public void OnLabelComplete(string animationName)
    {
        if (this == null || m_PigSpineAnimController == null)
            return;
        // Each animation starts at normal speed, until a click during it speeds it up.
        m_PigSpineAnimController.TimeScale = 1;
        if (animationName == Intro)
        {
            Play(Idle);
            m_BreakButton.IsInteractable = true;
            return;
        }
        // From "Tap1Idle", "Tap2" the idle pose is dropped and the hit follows at once. A lone
        // "Tap1Idle" stays and loops until the next click.
        while (m_LabelsToPlay.Count > 1 && IsIdle(m_LabelsToPlay[0]))
            m_LabelsToPlay.RemoveAt(0);
        if (m_LabelsToPlay is [var next, ..])
        {
            m_LabelsToPlay.RemoveAt(0);
            Play(next);
            if (!IsIdle(next))
                DelayedCallbackExecutor.Instance.Add(PlayParticle, ParticleDelay);
        }
        else if (m_BreakPig)
            ShowRewards();
    }

    /// <summary>
    /// Relies on m_Taps and m_BreakPig being updated first. The breaking hit has its own sound
    /// whatever its number.
    /// </summary>
    public void PlayPigHitSfx() => AudioManager.Instance.PlaySound("event:/sfx/store/" + (m_BreakPig
        ? "piggy_break"
        : m_Taps switch
        {
            2 or 3 => "piggy_hammer_hit_2",
            4 or 5 => "piggy_hammer_hit_3",
            _ => "piggy_hammer_hit_1",
        }));

    public void PlayParticle()
    {
        // The delayed call is not bound to this window, which may be gone by then.
        if (this == null)
            return;
        var made = m_particlePrefab.CopyUnder(m_particleTransform);
        made.IsActive = true;
        foreach (var emitter in made.FindAllBelow<ParticleEmitter>(withInactive: true))
            emitter.SortingLayer = SortingLayer.Named(PARTICLE_LAYER_NAME);
        made.DestroyAfter(ParticleTime);
    }

    /// <summary>
    /// Counts as a click on the button, and does nothing while the button is disabled, as during
    /// the intro.
    /// </summary>
    public void OnBackButtonPressed()
    {
        if (m_BreakButton.IsInteractable && m_BreakButton.SceneObject.IsActiveInTree)
            OnBreakButtonPressed();
    }

    /// <summary>
    /// The action stays registered after a press, because several presses are needed to break the
    /// piggy bank and leave.
    /// </summary>
    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnBackButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        // Stays enabled if Populate has already run and allowed closing.
        m_BreakButton.IsInteractable = m_CanClose;
        SceneNodeView.SetActive(m_RewardsContainer, false);
        SkeletonUtils.Play(m_BGAnim, Intro, isLooped: false, _ =>
            SkeletonUtils.Play(m_BGAnim, Idle, isLooped: true, null));
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");
        var music = MusicManager.Instance;
        // Must be read before the store music starts, so that Close can restore it.
        m_PreviousMusicState = music.CurrentMusicState;
        music.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnBackButtonPressed);

    private void Close()
    {
        HudDeferredCurrency.Clear();
        SceneManager.Instance.PopScene(
            ScenePaths.kPigOpenModal, allowWhenTransitioning: true,
            _ => InvokeUtils.ProtectedInvoke(m_CloseCallback));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_3");
        MusicManager.Instance.PlayMusicState(m_PreviousMusicState);
    }

    private void LetClose()
    {
        m_CanClose = true;
        m_Clicks.Show();
        m_BreakButton.IsInteractable = true;
        m_Hint.SceneObject.IsActive = true;
        m_Hint.Localize("MysteryBoxModal:TapToLeave");
    }

    /// <summary>
    /// True for "Idle" as well as for "Tap1Idle".
    /// </summary>
    private static bool IsIdle(string label) => label.EndsWith(Idle, StringComparison.Ordinal);

    /// <summary>Loops idle animations until the next hit.</summary>
    private void Play(string label) => SkeletonUtils.Play(
        m_PigSpineAnimController, label, isLooped: IsIdle(label), IsIdle(label) ? null : OnLabelComplete);
}
