/*
 * Steps through an authored sequence when the level start overlay has ended: each step activates
 * its boost, spawns its template and schedules the next one. Steps whose boost was not selected
 * are passed over without delay. After the last step the level is marked as started and the
 * tutorial is told. If no selected boost occurs in the sequence, this happens at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Presents the selected boosts, activates them and then starts the level.</summary>
public sealed class BoostIntroSequencer : Component
{
    [Authored] internal SceneObject? m_SpawnParent;
    [Authored] internal BoostEffectLink[] m_Sequence = [];

    /// <summary>Maximum delay of a step in seconds.</summary>
    [Authored] internal float m_MaxDelay = 1 / 60f;

    private GameContextPublisher? m_Publisher;
    /// <summary>
    /// Index of the step shown last; -1 before the first, because NextStep increments it before
    /// reading.
    /// </summary>
    private int m_StepIndex = -1;

    /// <summary>Boosts selected for the level.</summary>
    public Boost[] ActiveBoosts { get; set; } = [];

    public static bool HasAnyEffect(IReadOnlyCollection<Boost> boosts, BoostEffectLink[] sequence) =>
        Array.Exists(sequence, step => step.hasEffect && Boost.HasEffect(boosts, step.effectType));

    /// <summary>Starts from the first step.</summary>
    public void StartSequence()
    {
        m_StepIndex = -1;
        NextStep();
    }

    public void InitializeActiveBoosts()
    {
        // Boosts assigned beforehand take precedence over the player's selection.
        if (ActiveBoosts.Length == 0)
            ActiveBoosts = PlayerDataController.Instance.BoostConsumer.ActiveItems ?? [];
    }

    public void NextStep()
    {
        InitializeActiveBoosts();
        var isShown = HasAnyEffect(ActiveBoosts, m_Sequence);
        // Once the index has reached the length, further calls do nothing, so the level is not
        // started a second time.
        while (m_StepIndex < m_Sequence.Length)
        {
            m_StepIndex++;
            if (m_StepIndex == m_Sequence.Length)
            {
                StartLevel();
                return;
            }
            var step = m_Sequence[m_StepIndex];
            var boost = step.hasEffect ? Boost.GetBoostWithEffect(ActiveBoosts, step.effectType) : null;
            // Steps without an effect, such as a general opening, are shown only if at least one
            // boost of the sequence is selected.
            if (!isShown || step.hasEffect && boost is null)
                continue;
            if (boost is not null)
                ActivateBoost(boost);
            TrySpawn(step.spawnPrefab, step.boostActivatedSfx);
            // The maximum caps the authored delay: with the default of 1/60, a step of 2 seconds
            // continues after about 0.017 seconds.
            DelayedCallbackExecutor.Instance.Add(ContinueIfAlive, Math.Min(step.delaySeconds, m_MaxDelay));
            return;
        }
    }

    public void StartLevel()
    {
        Contexts.sharedInstance.game.isLevelStarted = true;
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.BoostsIntroFinished);
    }

    /// <summary>
    /// Needs the publisher that Enabled creates, so the component must have been enabled before.
    /// </summary>
    public void ActivateBoost(Boost boost) => m_Publisher!.GetOrCreate().ReplaceActivateBoost(boost, "");

    public void TrySpawn(SceneObject? prefab, string audioEventName)
    {
        if (prefab == null)
            return;
        prefab.CopyUnder(m_SpawnParent == null ? SceneObject : m_SpawnParent);
        if (audioEventName != "")
            AudioManager.Instance.PlaySound(audioEventName);
    }

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        // Removing the handler first keeps it registered only once.
        LevelStartOverlayContainer.OnEnded -= NextStep;
        LevelStartOverlayContainer.OnEnded += NextStep;
    }

    protected override void Disabled() => LevelStartOverlayContainer.OnEnded -= NextStep;

    private void ContinueIfAlive()
    {
        // The delayed callback can outlive the component, for instance when the scene changes
        // during a step.
        if (Live.Exists(this))
            NextStep();
    }

    public sealed class BoostEffectLink
    {
        /// <summary>True if the step belongs to a boost effect, without which it is skipped.</summary>
        public bool hasEffect;

        public BoostEffect.Type effectType;

        /// <summary>Delay before the next step.</summary>
        public float delaySeconds;

        public SceneObject? spawnPrefab;
        public string boostActivatedSfx = "";
    }
}
