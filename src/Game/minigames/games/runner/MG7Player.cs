/*
 * Steers the boat towards a target position that input moves between three lanes. The first frame
 * of reference is taken in Started, which makes the starting place the middle lane; swipes and
 * taps then change only the target's X, and Frame eases the boat after it. Touching a tagged
 * object raises a score or life event and plays a reaction. Input, movement and collisions are
 * ignored while the game is not playing, and the game events freeze or resume both skeletons.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Boat that goes to the lane that is clicked, or changes lanes with each swipe, and a character who swims beside it.</summary>
public sealed class MG7Player : Component, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger, ISwipeListener, ITapListener,
    IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    public const string kFood = MiniGameTags.Food;
    public const string kStone = "stud";
    public const string kBomb = MiniGameTags.Bomb;
    public const string kCorrect = "Correct";
    public const string kInCorrect = "Incorrect";
    public const string kIdle = "Idle";

    private const string Sounds = "event:/sfx/minigames/";

    /// <summary>Fraction of the remaining distance covered per second.</summary>
    private const float CatchUp = 9;

    [Authored] internal SkeletonAnimation m_Character = null!;
    [Authored] internal SkeletonAnimation m_Shark = null!;

    /// <summary>Blinks after a collision.</summary>
    [Authored] internal MGSpriteBlink m_Blow;

    /// <summary>Speed of changing lanes. There is one lane on each side of the middle.</summary>
    private float m_MaxSpeed = 6;
    private float m_Middle;
    private Vector2 m_LastTargetPosition;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_MaxSpeed = paramsHelper.GetFloatParameter(ParameterName.Maxplayerspeed);
    }

    public void GameStartEvent() => PlayAnimations(true);

    public void GamePausedEvent() => PlayAnimations(false);

    /// <summary>
    /// Asks for the current state, so the skeletons stay frozen if play has not resumed.
    /// </summary>
    public void GameUnPausedEvent() => PlayAnimations(MiniGameplayManager.IsPlaying);

    public void GameOverEvent(GameOverType type) => PlayAnimations(false);

    /// <summary>Ignores swipes beyond the outer lanes.</summary>
    public void OnSwiped(SwipeData swipe)
    {
        // Moves the target, not the boat, so quick swipes add up. With the middle at 0 and a width
        // of 6, a swipe to the right from 6 gives 12 and is clamped to 6. A direction of exactly 0
        // counts as right.
        if (MiniGameplayManager.IsPlaying)
            m_LastTargetPosition.X = Math.Clamp(
                m_LastTargetPosition.X + (swipe.Direction.X >= 0 ? m_MaxSpeed : -m_MaxSpeed),
                m_Middle - m_MaxSpeed, m_Middle + m_MaxSpeed);
    }

    public void Tapped(Vector2 position)
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        var place = MiniGameplayManager.Instance!.m_Camera.ScreenToWorld(new Vector3(position, 0)).X;
        // Picks the nearest lane as -1, 0 or 1. With a width of 6, a tap 4 units right of the
        // middle gives 0.67 and so lane 1; one 20 units away rounds to 3 and is clamped to 1.
        var lane = Math.Clamp(MathF.Round((place - m_Middle) / m_MaxSpeed), -1, 1);
        m_LastTargetPosition.X = m_Middle + lane * m_MaxSpeed;
    }

    protected override void Started()
    {
        PlayAnimations(false);
        m_LastTargetPosition = Transform.Position.AsVector2();
        m_Middle = m_LastTargetPosition.X;
    }

    protected override void Frame()
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        var way = m_LastTargetPosition - Transform.Position.AsVector2();
        // At 60 frames per second this covers 0.15 of the remaining way per frame. The clamp makes
        // a frame longer than 1/9 second end on the target instead of overshooting it.
        Transform.Position += new Vector3(way * Math.Clamp(CatchUp * Runtime.Clock.FrameTime, 0, 1), 0);
    }

    protected override void TriggerEntered(Collider other)
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        var sound = other.SceneObject.Tag switch
        {
            kFood => "PowerUp",
            kStone => "StoneHit",
            kBomb => "SeaMine",
            _ => null,
        };
        // Other tags, such as that of the screen mask, have no effect.
        if (sound is null)
            return;
        var isFood = other.SceneObject.Tag == kFood;
        AudioManager.Instance.PlaySound(Sounds + sound);
        if (isFood)
        {
            InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
        }
        else
        {
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            MiniGameplayManager.ShowLostLife(other.Transform.Position);
            SceneNodeView.SetActive(m_Blow, true);
        }
        // The reaction plays once, and its callback returns the character to the idle loop.
        SkeletonUtils.Play(m_Character, isFood ? kCorrect : kInCorrect, animationLoop: false, _ =>
            SkeletonUtils.Play(m_Character, kIdle, animationLoop: true, null));
    }

    private void PlayAnimations(bool isPlaying) =>
        m_Character.TimeScale = m_Shark.TimeScale = isPlaying ? 1 : 0;
}
