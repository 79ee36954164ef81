using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts that level intros with another layout share.</summary>
internal sealed partial class LevelIntroScene
{
    /// <summary>Adds the boosts, and below them the play button and the way to the store.</summary>
    /// <param name="area">The play button is at its lower edge.</param>
    /// <param name="wordId">Text after the number of shifts left, on the play button.</param>
    /// <returns>The line with the play button.</returns>
    public Pane AddBoostsAndPlay(Pane screen, Pane panel, LevelIntro intro, Rect area, string wordId)
    {
        const float heightOfPlay = 136, widthOfStore = 116;
        AddPricedBoosts(panel.Part("Boosts", area with { Height = 156 }), intro);
        var start = area with { Y = area.Y + area.Height - heightOfPlay, Height = heightOfPlay };
        var play = panel.Part("Start", start);
        AddPlay(play, intro, new Rect(0, 0, area.Width - widthOfStore, heightOfPlay), wordId);
        // As wide as the area, since there is no store yet either.
        var scale = area.Width / (area.Width - widthOfStore);
        var alone = panel.Part("Start alone", start with
        {
            X = area.X + widthOfStore / 2 * scale, Y = area.Y + (area.Height - heightOfPlay) / 2,
        });
        alone.Transform.LocalScale = new Vector3(scale, scale, 1);
        (intro.m_Start, intro.m_StartAlone) = (play.Transform, alone.Transform);
        AddStoreButton(play, intro, isCounting: false);
        m_Boosts.AddPurchase(screen);
        intro.m_BlockRaycastOnPlay = screen.Layer("Blocker").Object;
        intro.m_BlockRaycastOnPlay.AddComponent<TouchArea>();
        screen.Object.AddComponent<StringSetter>().m_SetCommands = m_Texts;
        return play;
    }
}
