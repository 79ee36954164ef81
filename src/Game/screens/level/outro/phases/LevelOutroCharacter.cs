using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>
/// The figure that slides in beside the results and reacts to them. Places are local, times are seconds.
/// </summary>
public sealed class LevelOutroCharacter : Component
{
    /// <summary>Where it turns, on the way in and on the way out.</summary>
    [Authored] internal float m_OnscreenDest1X;

    /// <summary>Where it rests.</summary>
    [Authored] internal float m_OnscreenDest2X;

    [Authored] internal float m_OnscreenDest1XTime, m_OnscreenDest2XTime, m_OffscreenXTime;

    /// <summary>Stands in for the others where they are empty.</summary>
    [Authored] internal string m_AnimNameIdle = "";

    [Authored] internal string m_AnimNameWaitForResults = "", m_AnimNameWaitForRewards = "", m_AnimNameShrug = "";
    [Authored] internal string m_AnimNameGot1Star = "", m_AnimNameGot2Stars = "", m_AnimNameGotAllStars = "";

    private CanvasTransform? m_OffscreenDestTransform;
    private Tween? m_MoveSequence;
    private SkeletonGraphic? m_Animation;

    public OutroPimsyState State { get; private set; }

    private float X
    {
        get => Transform.LocalPosition.X;
        set => Transform.LocalPosition = Transform.LocalPosition with { X = value };
    }

    public void SetOffscreenDestTransform(CanvasTransform? place) => m_OffscreenDestTransform = place;

    public float GetOffscreenDestX() => m_OffscreenDestTransform == null || SceneObject.Parent == null
        ? X
        : SceneObject.Parent.Transform.FromWorld(m_OffscreenDestTransform.Position).X;

    public void SetToOffscreen() => MoveOut(skip: true, null);

    public void MoveIn(bool skip, Action? onMoveInComplete)
    {
        if (!skip)
            AudioManager.Instance.PlaySound(OutroSounds.CharacterSlideIn);
        Move(m_OnscreenDest2X, m_OnscreenDest2XTime, OutroPimsyState.WaitForResults, skip, onMoveInComplete);
    }

    public void MoveOut(bool skip, Action? onMoveOutComplete) =>
        Move(GetOffscreenDestX(), m_OffscreenXTime, OutroPimsyState.None, skip, onMoveOutComplete);

    /// <summary>Nothing happens when it is in that state already.</summary>
    public void SetPimsyState(OutroPimsyState state, Action<string>? onPimsyAnimPlayDoneCallback)
    {
        if (state == State)
            return;
        State = state;
        var isReaction = state is >= OutroPimsyState.Shrugs and <= OutroPimsyState.GotAllStars;
        SkeletonUtils.Play(
            m_Animation, GetCinematicAnimNameForPimsyState(state), !isReaction, onPimsyAnimPlayDoneCallback);
    }

    public string GetCinematicAnimNameForPimsyState(OutroPimsyState state) => state switch
    {
        OutroPimsyState.WaitForResults => m_AnimNameWaitForResults,
        OutroPimsyState.Shrugs => m_AnimNameShrug,
        OutroPimsyState.Got1Star => m_AnimNameGot1Star,
        OutroPimsyState.Got2Stars => m_AnimNameGot2Stars,
        OutroPimsyState.GotAllStars => m_AnimNameGotAllStars,
        OutroPimsyState.WaitForRewards => m_AnimNameWaitForRewards,
        _ => "",
    } is [_, ..] name ? name : m_AnimNameIdle;

    protected override void Created()
    {
        m_Animation = SceneObject.FindBelow<SkeletonGraphic>(withInactive: true);
        if (m_Animation == null)
            return;
        m_Animation.Initialise(overwrite: false);
        var wardrobe = m_Animation.GetComponent<ManualAvatarEquipsComponent>();
        if (wardrobe == null)
            return;
        wardrobe.Initialize();
        var dresser = AvatarEquipManager.Instance;
        dresser.SetTarget(m_Animation.SceneObject);
        dresser.TryEquipSavedOutfit();
        dresser.Optimize();
    }

    private void Move(float end, float seconds, OutroPimsyState state, bool skip, Action? onComplete)
    {
        m_MoveSequence?.Kill();
        m_MoveSequence = new Sequence()
            .Append(To(m_OnscreenDest1X, m_OnscreenDest1XTime))
            .Append(To(end, seconds).WithEase(Ease.InOutSine))
            .BoundTo(this)
            .OnEnd(() =>
            {
                SetPimsyState(state, null);
                InvokeUtils.ProtectedInvoke(onComplete);
            });
        if (skip)
            m_MoveSequence.Finish();

        Tween To(float x, float time) => Tween.Value(() => X, value => X = value, x, time);
    }
}
