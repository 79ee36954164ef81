/*
 * Switches the frames of a guest according to the colour of the character type. Show sets the
 * state of all five frames on each call, so no Hide is needed between two types.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frames in the seat colours that characters prefer. One is visible.</summary>
public sealed class CharacterColourFrames
{
    public SceneObject? m_FrameRed, m_FrameBlue, m_FrameGreen;
    public SceneObject? m_FrameGoon;

    /// <summary>Used for characters who like all seats or none.</summary>
    public SceneObject? m_FramePlain;

    public void Show(Character.Type type)
    {
        var colour = Character.ColorForType(type);
        var isGoon = type == Character.Type.Goon;
        GameObjectUtils.LazySetActive(m_FrameRed, colour == StationColor.kRed);
        GameObjectUtils.LazySetActive(m_FrameBlue, colour == StationColor.kBlue);
        GameObjectUtils.LazySetActive(m_FrameGreen, colour == StationColor.kGreen);
        GameObjectUtils.LazySetActive(m_FrameGoon, isGoon);
        // A goon whose colour is kNone gets the goon frame without the plain one, because the
        // plain one also requires another type.
        GameObjectUtils.LazySetActive(m_FramePlain, colour == StationColor.kNone && !isGoon);
    }

    public void Hide()
    {
        foreach (var frame in (SceneObject?[])[m_FrameRed, m_FrameBlue, m_FrameGreen, m_FrameGoon, m_FramePlain])
            GameObjectUtils.LazySetActive(frame, false);
    }
}
