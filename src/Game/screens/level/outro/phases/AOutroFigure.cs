/*
 * Slides an outro figure past a turning point to its resting place or off the stage, and hands
 * each change of state to the subclass through React. MoveIn and MoveOut both end in Move, which
 * replaces the running slide, sets the state that belongs to the destination and then calls back.
 * Subclasses find their skeleton when created, pass it to Dress and play its animations in React.
 */
using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>Figure that slides in beside the results and out again. Positions are local, times in seconds.</summary>
public abstract class AOutroFigure : Component
{
    /// <summary>Turning point on the way in and out.</summary>
    [Authored] internal float m_OnscreenDest1X;

    /// <summary>Resting position.</summary>
    [Authored] internal float m_OnscreenDest2X;

    [Authored] internal float m_OnscreenDest1XTime, m_OnscreenDest2XTime, m_OffscreenXTime;

    private CanvasTransform? m_OffscreenDestTransform;
    private Tween? m_MoveSequence;

    public OutroPimsyState State { get; private set; }

    private float X
    {
        get => Transform.LocalPosition.X;
        set => Transform.LocalPosition = Transform.LocalPosition with { X = value };
    }

    public void SetOffscreenDestTransform(CanvasTransform? place) => m_OffscreenDestTransform = place;

    /// <summary>
    /// Converts the world position into the parent's space, since X is local. Without a destination
    /// or a parent it yields the current X, so MoveOut then ends where it began.
    /// </summary>
    public float GetOffscreenDestX() => m_OffscreenDestTransform == null || SceneObject.Parent == null
        ? X
        : SceneObject.Parent.Transform.FromWorld(m_OffscreenDestTransform.Position).X;

    /// <summary>
    /// Goes through Move as well, so a running slide is dropped and the state becomes None.
    /// </summary>
    public void SetToOffscreen() => MoveOut(skip: true, null);

    /// <param name="delay">Seconds until it comes.</param>
    public void MoveIn(bool skip, Action? onMoveInComplete, float delay = 0)
    {
        var sequence = new Sequence().AppendInterval(delay);
        // Left out when skipping, so that the jump to the end has no sound to play.
        if (!skip)
            sequence.AppendCall(static () => AudioManager.Instance.PlaySound(OutroSounds.CharacterSlideIn));
        Move(sequence, m_OnscreenDest2X, m_OnscreenDest2XTime, OutroPimsyState.WaitForResults, skip, onMoveInComplete);
    }

    public void MoveOut(bool skip, Action? onMoveOutComplete) =>
        Move(new(), GetOffscreenDestX(), m_OffscreenXTime, OutroPimsyState.None, skip, onMoveOutComplete);

    public void SetPimsyState(OutroPimsyState state, Action<string>? onPimsyAnimPlayDoneCallback)
    {
        // An unchanged state neither restarts the animation nor calls the callback.
        if (state == State)
            return;
        State = state;
        React(state, onPimsyAnimPlayDoneCallback);
    }

    protected abstract void React(OutroPimsyState state, Action<string>? onDone);

    /// <summary>Dresses the heroine in the player's chosen outfit.</summary>
    protected static void Dress(SkeletonGraphic? figure)
    {
        if (figure == null)
            return;
        figure.Initialise(overwrite: false);
        var wardrobe = figure.GetComponent<ManualAvatarEquipsComponent>();
        if (wardrobe == null)
            return;
        wardrobe.Initialize();
        AvatarEquipManager.Instance.DressOther(figure.SceneObject);
    }

    private void Move(
        Sequence sequence, float end, float seconds, OutroPimsyState state, bool skip, Action? onComplete)
    {
        // Two slides at once would both write X.
        m_MoveSequence?.Kill();
        m_MoveSequence = sequence
            .Append(To(m_OnscreenDest1X, m_OnscreenDest1XTime))
            .Append(To(end, seconds).WithEase(Ease.InOutSine))
            .BoundTo(this)
            .OnEnd(() =>
            {
                // The state is set first, so the callback can replace it with a reaction of its
                // own.
                SetPimsyState(state, null);
                InvokeUtils.ProtectedInvoke(onComplete);
            });
        if (skip)
            m_MoveSequence.Finish();

        Tween To(float x, float time) => Tween.Value(() => X, value => X = value, x, time);
    }
}
