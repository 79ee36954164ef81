using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Holes out of which characters look. Hits earn points, except on one kind of character, which must be spared.
/// </summary>
public sealed class MG2ZombieController
    : ACharacterWalkInSpeechBubble, ITapObjectListener, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger
{
    private const int EnemyTemplate = 3, MostEnemies = 2;
    private const float SecondsToRead = 4;

    [Authored] internal SceneObject[] ZombiePrefabPool = [];
    [Authored] internal string lostAnimName = "CinematicSurprised";

    /// <summary>Number of hits in this play.</summary>
    [Authored] internal Label? m_CounterText;

    private int m_EnemyZombieCount, m_Counter;
    private string m_LocId = "";

    public MG2ZombieController() => idleAnimName = "CinematicNervousLaugh";

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    protected override string FirstText => m_LocId;

    public void TappedObject(SceneObject tapped)
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        LoadAudio();
        var hole = tapped.Parent == null ? null : tapped.Parent.GetComponent<RandmizeZombie>();
        if (hole != null)
            hole.PlayTapAnimation(tapped);
    }

    public void CheckScoreAndHealth(MapItemHandler hit)
    {
        if (hit.Enemy)
        {
            ShowBubbleText(SecondsToRead, lostAnimName, isLoop: false);
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            AudioManager.Instance.PlaySound("event:/sfx/minigames/cat_purr_3");
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/minigames/Zombie_growl");
        InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
        m_Counter++;
        if (m_CounterText != null)
            m_CounterText.Text = StringUtils.FormatNumber(m_Counter);
    }

    /// <param name="waitTime">In seconds.</param>
    public void ShowBubbleText(float waitTime, string animName, bool isLoop)
    {
        var (figure, label) = (m_PimsyWalkInSequence.m_Pimsy, m_PimsyWalkInSequence.m_LocalizedText);
        SkeletonUtils.Play(figure, animName, isLoop, isLoop ? null : _ => PlayPimsyIdleAnimation(idleAnimName));
        if (label != null)
            label.Localize(m_LocId);
        ShowBubble(waitTime);
    }

    public void PlayPimsyIdleAnimation(string animation) =>
        SkeletonUtils.Play(m_PimsyWalkInSequence.m_Pimsy, animation, isLooped: true, null);

    /// <summary>Chooses the next character, and limits the number of those that must be spared.</summary>
    /// <param name="isEnemyLeaving">Whether the previous character was one to be spared.</param>
    /// <param name="mayBeEnemy">False while the player may be about to hit the previous one.</param>
    internal SceneObject DrawOccupant(bool isEnemyLeaving, bool mayBeEnemy)
    {
        int drawn;
        do
            drawn = Runtime.Random.Range(0, ZombiePrefabPool.Length);
        while (drawn == EnemyTemplate && (!mayBeEnemy || m_EnemyZombieCount >= MostEnemies));
        m_EnemyZombieCount += (drawn == EnemyTemplate ? 1 : 0) - (isEnemyLeaving ? 1 : 0);
        return ZombiePrefabPool[drawn];
    }

    protected override void Started()
    {
        m_LocId = "MiniGames:WhackAZombie:PimsySpeechBubble:Speech1";
        LoadAudio();
        base.Started();
    }

    protected override void Arrived() => ShowBubbleText(SecondsToRead, idleAnimName, isLoop: true);

    private static void LoadAudio()
    {
        if (!MiniGamesUtil.IsAudioLoaded())
            MiniGamesUtil.LoadAudioBank();
    }
}
