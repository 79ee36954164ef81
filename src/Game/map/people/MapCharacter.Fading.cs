using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Appearing and leaving in the player's view.</remarks>
public partial class MapCharacter
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 0.35f;

    /// <summary>Seconds for which a character who returns waits until the camera moves on.</summary>
    private const float LongestWaitForCamera = 2;

    /// <summary>Change of the view, in world units, in which nobody notices who has just appeared.</summary>
    private const float NoticeableMove = 0.5f;

    private float m_Opacity = 1;
    private bool m_IsLeaving;

    /// <summary>Seconds until the character appears, while its image fades elsewhere. Nobody is seen twice.</summary>
    private float m_Absence;

    private float m_WaitForCamera;
    private Rect m_ViewBefore;

    private bool IsSeen => SceneObject.IsActiveInTree && MapCameraUtils.IsOnCamera(BodyInWorld);

    /// <summary>Appears gradually where the character is now.</summary>
    public void FadeIn()
    {
        (m_IsLeaving, m_Absence, m_WaitForCamera) = (false, 0, 0);
        BeginTransparent();
    }

    /// <summary>
    /// Is there again at once where the player does not see it, or as soon as the camera moves. Somebody half transparent looks
    /// like a ghost.
    /// </summary>
    public void ReturnUnnoticed()
    {
        FadeIn();
        (m_WaitForCamera, m_ViewBefore) = (LongestWaitForCamera, MapCameraUtils.GetCameraBounds(1));
    }

    /// <summary>Moves without walking. The character fades out where the player sees it, and in at the new place.</summary>
    public void Reappear(Vector2 worldPosition)
    {
        var isSeen = IsSeen;
        LeaveImage();
        WarpTo(worldPosition);
        FadeIn();
        m_Absence = isSeen ? FadeTime : 0;
    }

    /// <summary>Moves without walking, and is wholly visible at once. In a close-up, a fading figure looks like a ghost.</summary>
    public void Appear(Vector2 worldPosition)
    {
        WarpTo(worldPosition);
        (m_IsLeaving, m_Absence, m_Opacity) = (false, 0, 1);
        SetOpacity(1);
    }

    /// <summary>Chooses another spot for a hidden character, whose place has been taken.</summary>
    internal void ReturnElsewhere()
    {
        if (isPathwaySeatControlled || isQuestCutsceneControlled)
            return;
        Reset();
        HideBecauseOfNoHardpoint();
    }

    /// <summary>Leaves an image behind that fades out, before the character vanishes or moves without walking.</summary>
    internal void LeaveImage()
    {
        if (IsSeen)
            MakeImage(m_Opacity);
    }

    /// <summary>Like <see cref="BeginCutsceneHide"/>, but gradually.</summary>
    public void FadeOut() => m_IsLeaving = true;

    /// <summary>Appears gradually, unless the character is already leaving.</summary>
    private protected void BeginTransparent()
    {
        m_Opacity = 0;
        SetOpacity(0);
    }

    private protected virtual void SetOpacity(float opacity) { }

    /// <summary>Creates a copy of the figure that fades out by itself.</summary>
    private protected virtual void MakeImage(float opacity) { }

    private void UpdateOpacity(float dt)
    {
        var goal = m_IsLeaving ? 0 : 1;
        if (m_Opacity == goal)
        {
            if (m_IsLeaving)
                BeginCutsceneHide();
            return;
        }
        if (m_WaitForCamera > 0 && !m_IsLeaving)
        {
            m_WaitForCamera -= dt;
            if (isQuestCutsceneControlled || !IsSeen || HasViewMoved())
            {
                (m_WaitForCamera, m_Opacity) = (0, 1);
                SetOpacity(1);
            }
            return;
        }
        if (m_Absence > 0 && !m_IsLeaving)
        {
            m_Absence -= dt;
            return;
        }
        m_Opacity = Math.Clamp(m_Opacity + (m_IsLeaving ? -dt : dt) / FadeTime, 0, 1);
        SetOpacity(m_Opacity);
        if (m_IsLeaving && m_Opacity == goal)
            BeginCutsceneHide();
    }

    private bool HasViewMoved()
    {
        var view = MapCameraUtils.GetCameraBounds(1);
        return Vector2.Distance(view.Min, m_ViewBefore.Min) + Vector2.Distance(view.Max, m_ViewBefore.Max) > NoticeableMove;
    }

    /// <summary>Figure of a character who has already left.</summary>
    private protected sealed class FadingImage : Component
    {
        public SkeletonAnimation Figure = null!;
        public float Opacity;

        protected override void Frame()
        {
            Opacity -= Runtime.Clock.FrameTime / FadeTime;
            if (Opacity > 0)
                Figure.SetAlpha(Opacity);
            else
                SceneObject.Destroy();
        }
    }
}
