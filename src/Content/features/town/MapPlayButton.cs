using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The green button in the corner of the town, with the level that it leads to.</summary>
internal static class MapPlayButton
{
    private const float Width = 320;
    private const float Height = 112;

    public static SceneObject Make(Artwork kit)
    {
        var screen = Pane.Screen("PlayButton", kit);
        var corner = screen.Part("Play", new Rect(0, 0, Width, Height));
        corner.Hang(new Vector2(1, 0), new Vector2(-42 - Width / 2, -38 - Height / 2));
        corner.FadeWhenCovered();
        var select = corner.Object.AddComponent<SelectLevelToEarnStars>();
        var button = corner.GreenButton("Play", new Rect(0, 0, Width, Height));
        select.m_SelectLevelButton = button;
        var word = button.SceneObject.FindBelow<Label>(withInactive: true)!;
        corner.Object.AddComponent<StringSetter>().m_SetCommands =
            [new() { gameObject = word.SceneObject, stringLocId = "Map:Play" }];

        var tag = corner.Tag("tag-coral", Width / 2, -8);
        var style = TextStyle.On(Tone.Coral, 25);
        select.m_LevelName = tag.Write("Chapter 1, level 1", style);
        select.m_AllStarsEarnedText = tag.Write("", style);
        return screen.Object;
    }
}
