using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts that level intros with another layout share.</summary>
internal sealed partial class LevelIntroScene
{
    /// <summary>Width of the boost slots and of the line with the play button.</summary>
    public const float PartWidth = Inside;

    /// <summary>Adds the boosts, and below them the play button and the way to the store.</summary>
    /// <param name="wordId">Text after the number of shifts left, on the play button.</param>
    /// <returns>The line with the play button.</returns>
    public Pane AddBoostsAndPlay(Pane screen, Pane panel, LevelIntro intro, float x, float y, float heightOfPlay, string wordId)
    {
        // Captions, slots and buttons begin and end at the same places.
        const float air = 4;
        AddBoosts(panel.Part("Boosts", new Rect(x, y, Inside, 156)), intro, (Inside - BoostSlots.Size) / 2 - air, showsPrices: true);
        var play = panel.Part("Start", new Rect(x, y + 252, Inside, heightOfPlay));
        const float widthOfPlay = 426;
        AddPlay(play, intro, new Rect(air, 0, widthOfPlay, heightOfPlay), wordId);
        // Fills the place of the boosts.
        const float scale = 1.45f;
        var alone = panel.Part(
            "Start alone", new Rect(x + ((Inside - widthOfPlay) / 2 - air) * scale, y + 136, Inside, heightOfPlay));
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
