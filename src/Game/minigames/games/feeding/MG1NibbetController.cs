using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fish that swims back and forth and eats what sinks. Tapping turns it round.</summary>
public sealed class MG1NibbetController
    : Component, ITapListener, IMiniGameParamsReceiver, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger
{
    private const string Sounds = "event:/sfx/minigames/";
    private const float SwimVolume = 0.3f;
    private const float EatVolume = 1.4f;

    /// <summary>Factor for speeds, which the server sends in tenths of a unit.</summary>
    private const float Tenth = 0.1f;

    /// <summary>
    /// Seconds after a boot in which no other hurts: enough to swim from one side to the other. "Eating_Sad" is as long.
    /// </summary>
    internal const float SecondsSafe = 2;

    [Authored] internal SkeletonAnimation anim = null!;

    /// <summary>Turning point on the left.</summary>
    [Authored] internal Transform m_LeftTarget = null!;
    [Authored] internal Transform m_RightTarget = null!;

    private AudioEventInstance? m_FishSwim, m_FishMunch, m_FishBombblast;
    private Vector3 m_TargetPosition, m_LastPosition, m_LeftPosition, m_RightPosition;
    private bool m_ParamsSet, m_SwimSoundPlaying;

    /// <summary>1 for right, −1 for left.</summary>
    private float m_MovementDirection = -1;

    /// <summary>Units per frame.</summary>
    private float m_Speed = 3;

    private float m_SafeTime;

    /// <summary>Set when the game was interrupted while the fish was safe.</summary>
    private bool m_WasInterrupted;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public void Tapped(Vector2 position)
    {
        if (MiniGameplayManager.IsPlaying)
            RectifyTargetPos();
    }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_Speed = paramsHelper.GetFloatParameter(ParameterName.Speed) * Tenth;
        m_ParamsSet = true;
    }

    /// <summary>Opens its mouth for food that is near. Only a boot that hits hurts.</summary>
    public void PlayEatAnimation(Collider other)
    {
        if (other.SceneObject.Tag == MiniGameTags.Food)
            PlayMeal();
    }

    /// <summary>Lets the boot bounce off, also if it does no harm.</summary>
    /// <param name="hurts">Whether the boot has hit the body, and not just the tail.</param>
    internal void TouchBoot(FoodObject boot, bool hurts)
    {
        if (!m_ParamsSet || !MiniGameplayManager.IsPlaying || boot.HasBounced)
            return;
        var place = boot.Transform.Position;
        var hasHit = hurts && m_SafeTime <= 0;
        boot.BounceOff(Transform.Position, hasHit);
        if (!hasHit)
            return;
        Protect();
        InvokeUtils.ProtectedInvoke(UpdateLife, 1);
        MiniGameplayManager.ShowLostLife(place);
        PlaySound(ref m_FishBombblast, "Fish_bomb_blast");
    }

    public void PauseSwimSFX()
    {
        if (!m_SwimSoundPlaying)
            return;
        m_FishSwim?.DoStop();
        m_SwimSoundPlaying = false;
    }

    protected override void Started()
    {
        m_LastPosition = Transform.Position;
        (m_LeftPosition, m_RightPosition) = (m_LeftTarget.Position, m_RightTarget.Position);
        RectifyTargetPos();
        Play("Intro");
    }

    protected override void Frame()
    {
        if (!m_ParamsSet || !MiniGameplayManager.IsPlaying)
        {
            PauseSwimSFX();
            m_WasInterrupted = m_SafeTime > 0;
            return;
        }
        PlaySwimSFX();
        if (m_WasInterrupted)
            Protect();
        m_SafeTime -= Runtime.Clock.FrameTime;
        var way = (m_TargetPosition - m_LastPosition).AsVector2();
        if (way.Length() <= 0)
        {
            RectifyTargetPos();
            return;
        }
        m_LastPosition = way.Length() <= m_Speed
            ? m_TargetPosition
            : m_LastPosition + new Vector3(Vector2.Normalize(way) * m_Speed, 0);
        Transform.Position = m_LastPosition;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (!m_ParamsSet || !MiniGameplayManager.IsPlaying)
            return;
        if (other.SceneObject.Tag == MiniGameTags.Food)
        {
            PlayMeal();
            InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
            PlaySound(ref m_FishMunch, "Fish_munch");
        }
    }

    protected override void Destroyed() => PauseSwimSFX();

    private static void PlaySound(ref AudioEventInstance? sound, string name)
    {
        sound ??= AudioManager.Instance.PlaySound(Sounds + name);
        if (sound is null)
            return;
        sound.Volume = EatVolume;
        sound.Start();
    }

    private void Protect()
    {
        (m_SafeTime, m_WasInterrupted) = (SecondsSafe, false);
        Play("Eating_Sad");
    }

    private void PlayMeal()
    {
        if (m_SafeTime <= 0)
            Play("Eating_Happy");
    }

    private void Play(string animation) =>
        SkeletonUtils.Play(anim, animation, animationLoop: false, _ => SkeletonUtils.Play(anim, "Swim", true, null));

    private void RectifyTargetPos()
    {
        var goal = m_MovementDirection < 0 ? m_RightPosition : m_LeftPosition;
        m_TargetPosition = new Vector3(goal.X, m_LastPosition.Y, 0);
        m_MovementDirection = -m_MovementDirection;
        Transform.LocalScale = Transform.LocalScale with { X = m_MovementDirection };
    }

    private void PlaySwimSFX()
    {
        if (m_SwimSoundPlaying || !MiniGamesUtil.IsAudioLoaded())
            return;
        m_FishSwim ??= AudioManager.Instance.PlaySound(Sounds + "Fish_swim");
        if (m_FishSwim is null)
            return;
        m_FishSwim.Volume = SwimVolume;
        m_FishSwim.Start();
        m_SwimSoundPlaying = true;
    }
}
