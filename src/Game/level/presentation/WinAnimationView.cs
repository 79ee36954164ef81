/*
 * Celebrates a level's end in three stages that share this object's fields. Preload chooses the
 * effects and starts loading their bundles, Play spawns them below a new parent and starts the
 * sound, and the two stop methods end sound and particles separately. Preload must come before
 * Play, which otherwise has sound but no particles.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Confetti, fireworks and a drum roll in the venue when a level has earned at least one star.</summary>
public sealed class WinAnimationView(GameContext context)
{
    private const string AnticipationSound = "event:/sfx/level_outro_screen/level_end_anticipation_";

    private readonly WinConditionTracker m_WinConditionTracker = new(context);
    private AssetPath[] m_Effects = [];
    private SceneObject? m_ParticlesParent;
    private AudioEventInstance? m_AnticipationInstance;
    private Tween? m_MusicTweenSequence;

    public static string GetBundleName() => "bundle_particles_effects";

    /// <summary>Loads the effects while the venue is being set up.</summary>
    public void Preload()
    {
        m_Effects = [];
        // Only the first win condition picks the fireworks. A level without conditions keeps the
        // list empty.
        if (LevelSelectionController.Instance.SelectedLevel?.winConditions is not [var first, ..])
            return;
        var fireworks = AssetInBundle.kWinConditionCelebrationNames.GetValueOrDefault(first.type, "loopFireworkCoins");
        m_Effects =
        [
            new(GetBundleName(), fireworks),
            AssetInBundle.kBurstConfettiParticles,
            AssetInBundle.kLoopConfettiParticles,
        ];
        SceneObject.Create("WinAnimationView Preload").AddComponent<AssetBundleLoadingUtil>()
            .SetupAssetBundleLoading(m_Effects.Select(static effect => new AssetInfo(effect.bundle!, effect.name!)));
    }

    public void Play()
    {
        var stars = m_WinConditionTracker.GetNumStarsEarnedDuringLevel();
        if (stars <= 0)
            return;
        m_ParticlesParent = SceneObject.Draft("WinAnimationView Particles");
        m_ParticlesParent.Enter();
        foreach (var effect in m_Effects)
            ParticleUtils.GetFromPool(effect, m_ParticlesParent);
        PlayAnticipationSfx(stars);
    }

    public void PlayAnticipationSfx(int starNum)
    {
        // 2 and 3 stars select the sounds with those endings; any other number, such as 1 or 4,
        // selects the one ending in 1.
        m_AnticipationInstance = AudioManager.Instance.PlaySound(AnticipationSound + (starNum is 2 or 3 ? starNum : 1));
        m_MusicTweenSequence = MusicManager.Instance.TweenMusicVolume(0.2f, 5);
    }

    public void StopAnticipationSfx()
    {
        m_AnticipationInstance?.SetParameterValue("anticipation", 0.6f);
        // The tween started with the sound may still be running, and would compete with the one
        // below that brings the music back to 1.
        m_MusicTweenSequence?.Kill();
        (m_AnticipationInstance, m_MusicTweenSequence) = (null, null);
        MusicManager.Instance.TweenMusicVolume(1, 2);
    }

    /// <summary>Stops the emission. Existing particles finish.</summary>
    public void StopParticleSystems()
    {
        // Play creates no parent when no star was earned, so there may be nothing to stop.
        if (m_ParticlesParent == null)
            return;
        foreach (var emitter in m_ParticlesParent.FindAllBelow<ParticleEmitter>())
            emitter.Stop();
    }
}
