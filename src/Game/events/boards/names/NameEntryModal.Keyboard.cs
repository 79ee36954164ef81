/*
 * Shifts the name window up while an on-screen keyboard is shown and back once it goes.
 * StartFollowingKeyboard, run once from Started, stores the resting position and subscribes to the
 * tracker. Each keyboard event then sets a target and restarts the timer, and LerpNameModal, run
 * every frame, closes in on that target until the timer reaches 0.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Moves the window when an on-screen keyboard covers part of the screen.</remarks>
public sealed partial class NameEntryModal
{
    /// <summary>Part of the window that moves up.</summary>
    [Authored] internal SceneObject m_NameModal;

    [Authored] internal float m_NameModalAnimationSeconds = 0.5f;

    private Vector3 m_NameModalOriginalPosition;
    private Vector3 m_NameModalDesiredPosition;

    /// <summary>Remaining seconds of the move.</summary>
    private float m_NameModalAnimationTimer;

    /// <param name="height">In pixels.</param>
    public void OnKeyboardShown(bool shown, int height)
    {
        var share = height / (float)Runtime.Display.Size.Height;
        if (share >= 1)
        {
            Log.Warning("Device with keyboard size larger than screen!");
            return;
        }
        // Turns pixels into canvas units and takes half: a keyboard of 800 in 2000 pixels, on a
        // canvas 1000 high, gives 200.
        var way = shown ? share * ((CanvasTransform)SceneObject.Transform).Rect.Height / 2 : 0;
        m_NameModalDesiredPosition = m_NameModalOriginalPosition + new Vector3(0, way, 0);
        m_NameModalAnimationTimer = m_NameModalAnimationSeconds;
    }

    /// <summary>Moves by a fraction of the remaining distance.</summary>
    public void LerpNameModal()
    {
        if (m_NameModalAnimationTimer <= 0)
            return;
        m_NameModalAnimationTimer = Math.Max(m_NameModalAnimationTimer - Runtime.Clock.FrameTime, 0);
        // The target comes first because the factor is the share of time left, so at 0 the window
        // lands exactly on it.
        m_NameModal.Transform.LocalPosition = Vector3.Lerp(
            m_NameModalDesiredPosition,
            m_NameModal.Transform.LocalPosition,
            Math.Clamp(m_NameModalAnimationTimer / m_NameModalAnimationSeconds, 0, 1));
    }

    private void StartFollowingKeyboard()
    {
        m_NameModalOriginalPosition = m_NameModal.Transform.LocalPosition;
        var keyboard = SceneObject.FindBelow<TouchScreenKeyboardTracker>();
        if (keyboard != null)
            keyboard.OnKeyboardShown += OnKeyboardShown;
    }
}
