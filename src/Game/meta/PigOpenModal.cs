using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The player breaks a piggy bank with a few taps, and finds his rewards.</summary>
public sealed partial class PigOpenModal : Component
{
    private const int kVaultPigMaxTaps = 2;
    private const string PARTICLE_LAYER_NAME = "TopUI";
    private const string Intro = "Intro", Idle = "Idle";
    private const float ParticleDelay = 0.1f, ParticleTime = 3;

    [Authored] internal SkeletonGraphic? m_BGAnim;

    /// <summary>One for each quality.</summary>
    [Authored] internal SkeletonGraphic[] m_PigAnims = [];

    /// <summary>The bank of a vault.</summary>
    [Authored] internal SkeletonGraphic? m_VaultPigAnim;

    /// <summary>Hits, and closes when the rewards are there.</summary>
    [Authored] internal Button? m_BreakButton;

    /// <summary>How many hits break the bank of a quality.</summary>
    [Authored] internal int[] m_MaxTaps = [];

    /// <summary>How fast hits follow each other while more are waiting.</summary>
    [Authored] internal float m_FastForwardSpeed = 3;

    [Authored] internal SceneObject? m_particleTransform;
    [Authored] internal SceneObject? m_particlePrefab;

    private readonly List<string> m_LabelsToPlay = [];
    private bool m_IsVaultPig;
    private StaticConfig.QualityType m_QualityLevel;
    private SkeletonGraphic? m_PigSpineAnimController;
    private int m_Taps;
    private bool m_BreakPig;
    private Action? m_CloseCallback;
    private MusicManager.MusicState m_PreviousMusicState;

    internal StaticConfig.QualityType QualityLevel => m_QualityLevel;

    private int MaxTaps => m_IsVaultPig ? kVaultPigMaxTaps : m_MaxTaps[(int)m_QualityLevel - 1];

    public void Populate(
        bool isVaultPig,
        StaticConfig.QualityType qualityLevel,
        IReadOnlyList<ItemQuantity> items,
        Action? onCloseCallback)
    {
        (m_IsVaultPig, m_QualityLevel, m_CloseCallback) = (isVaultPig, qualityLevel, onCloseCallback);
        Join(items);
        var row = (int)qualityLevel - 1;
        m_PigSpineAnimController = isVaultPig ? m_VaultPigAnim
            : items.Count > 0 && row < m_MaxTaps.Length ? m_PigAnims.ElementAtOrDefault(row)
            : null;
        if (m_BreakButton == null || m_PigSpineAnimController == null)
        {
            // Nobody could open it.
            LetClose();
            return;
        }
        AddDisplays();
        foreach (var pig in m_PigAnims)
            SceneNodeView.SetActive(pig, false);
        SceneNodeView.SetActive(m_VaultPigAnim, isVaultPig);
        SceneNodeView.SetActive(m_PigSpineAnimController, true);
        Play(Intro);
    }

    public void OnBreakButtonPressed()
    {
        if (m_CanClose)
        {
            Close();
            return;
        }
        if (m_BreakPig || m_PigSpineAnimController == null)
            return;
        m_Taps++;
        m_BreakPig = m_Taps >= MaxTaps;
        var hit = $"Tap{m_Taps}";
        m_LabelsToPlay.Add(hit);
        if (!m_BreakPig)
            m_LabelsToPlay.Add(hit + Idle);
        PlayPigHitSfx();
        if (m_PigSpineAnimController.StartingLoop)
            OnLabelComplete(m_PigSpineAnimController.StartingAnimation);
        else
            m_PigSpineAnimController.TimeScale = m_FastForwardSpeed;
    }

    /// <summary>Goes on with what is waiting. Of the poses between two hits only the last is held.</summary>
    public void OnLabelComplete(string animationName)
    {
        if (this == null || m_PigSpineAnimController == null)
            return;
        m_PigSpineAnimController.TimeScale = 1;
        if (animationName == Intro)
        {
            Play(Idle);
            if (m_BreakButton != null)
                m_BreakButton.IsInteractable = true;
            return;
        }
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
        if (this == null || m_particlePrefab == null || m_particleTransform == null)
            return;
        var made = m_particlePrefab.CopyUnder(m_particleTransform);
        made.IsActive = true;
        foreach (var emitter in made.FindAllBelow<ParticleEmitter>(withInactive: true))
            emitter.SortingLayer = SortingLayer.Named(PARTICLE_LAYER_NAME);
        made.DestroyAfter(ParticleTime);
    }

    public void OnBackButtonPressed()
    {
        if (m_BreakButton != null && m_BreakButton.IsInteractable && m_BreakButton.SceneObject.IsActiveInTree)
            OnBreakButtonPressed();
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnBackButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        if (m_BreakButton != null)
            m_BreakButton.IsInteractable = m_CanClose;
        SceneNodeView.SetActive(m_RewardsContainer, false);
        SkeletonUtils.Play(m_BGAnim, Intro, isLooped: false, _ =>
            SkeletonUtils.Play(m_BGAnim, Idle, isLooped: true, null));
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");
        var music = MusicManager.Instance;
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
        if (m_BreakButton != null)
            m_BreakButton.IsInteractable = true;
    }

    private static bool IsIdle(string label) => label.EndsWith(Idle, StringComparison.Ordinal);

    /// <summary>What the bank does while it waits goes on until the next hit.</summary>
    private void Play(string label) => SkeletonUtils.Play(
        m_PigSpineAnimController, label, isLooped: IsIdle(label), IsIdle(label) ? null : OnLabelComplete);
}
