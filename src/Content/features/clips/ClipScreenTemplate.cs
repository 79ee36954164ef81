/*
 * Builds the scene object in which the clips are shown: a canvas that sorts above others, a stage
 * that takes touches, a ring for the time and a round button for leaving. Make hangs one
 * ClipScreen on the root and hands it the films and the parts it has to drive at run time. It
 * returns the root, which the caller still has to add to a bundle.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Frame around every clip, with the remaining time and the exit.</summary>
internal static class ClipScreenTemplate
{
    public static SceneObject Make(Artwork kit, Artwork art, VideoClip[] films)
    {
        var screen = Pane.Template(ClipScreen.s_Path.name!, kit, 1600, 1000);
        var canvas = screen.Object.AddComponent<Canvas>();
        (canvas.ReferenceSize, canvas.SortingOrder) = (new Vector2(1600, 1000) * Pane.Unit, int.MaxValue);
        // The game's own ray caster ignores input while a clip runs.
        screen.Object.AddComponent<CanvasRayCaster>();
        var clip = screen.Object.AddComponent<ClipScreen>();
        clip.m_Clips = films;

        var stage = screen.Layer("Stage");
        stage.Object.AddComponent<TouchArea>();
        clip.m_Stage = stage.Object;

        var corner = screen.With(art).Part("Time", new Rect(0, 0, 80, 80));
        corner.Hang(Vector2.One, new Vector2(-158, 68));
        corner.Picture("ring-back", 40, 40);
        clip.m_Ring = corner.Picture("ring", 40, 40);
        (clip.m_Ring.Mode, clip.m_Ring.FillOrigin, clip.m_Ring.FillsClockwise) = (ImageMode.Radial, Side.Top, false);
        clip.m_SecondsLabel = corner.Label("6", TextStyle.Number.In(Palette.White) with { Size = 34 });

        // Hangs from the same corner as the ring; offsets of -68 and -158 are 90 apart, so two
        // parts 80 wide keep a gap of 10.
        var way = screen.Part("Leave", new Rect(0, 0, 80, 80));
        way.Hang(Vector2.One, new Vector2(-68, 68));
        var close = way.RoundButton(Tone.Coral, "icon-close", 40, 36, 34);
        close.onTapped.Calls(clip, c => c.OnClosePressed);
        clip.m_CloseButton = way.Object;
        return screen.Object;
    }
}
