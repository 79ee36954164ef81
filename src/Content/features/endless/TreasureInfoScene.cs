/*
 * Builds the modal that explains the treasure hunt on three cards, which pop up one after the
 * other. Add creates the screen and panel, then fills one clip with the panel's entrance, a sound
 * call and the motion of each card. The clip can be finished only after the loop has added the
 * last card. Texts, buttons and handlers are handed to the game's VovadazTreasureInfoModal.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Explains in three steps how biscuits lead to a chest.</summary>
internal sealed class TreasureInfoScene(ContentBuild build)
{
    /// <summary>
    /// The cards fill the width evenly: 43 + 3 * 262 + 2 * 14 + 43 = 900. Change one of these and
    /// First has to be worked out again.
    /// </summary>
    private const float Width = 900, Height = 560, Step = 262, Gap = 14, First = 43;

    /// <summary>
    /// Paired with s_Texts by index, and its length drives the loop, so both arrays need the same
    /// number of entries.
    /// </summary>
    private static readonly string[] s_Pictures = ["biscuit", "img_meter_vovadaz_dirt", "dig-gold"];

    private static readonly string[] s_Texts =
    [
        "Each extra shift that you win brings ship’s biscuits.", "Ten biscuits, and Finn digs once.",
        "After 4 digs, everything in the chest is yours!",
    ];

    public void Add()
    {
        var scene = ScenePaths.kVovadazTreasureInfoModal;
        var bundle = build.Bundle(scene.bundle!);
        build.AssetSets.Add(EndlessContent.Requirements, scene.bundle!);
        var screen = Pane.Screen(scene.name!, build.Kit);
        screen.Dim(0.6f);
        var modal = screen.Object.AddComponent<VovadazTreasureInfoModal>();
        var panel = screen.Middle("Panel", Width, Height);
        panel.Fill("panel");
        Pane.Localize(panel.Title("Treasure hunt", width: 380), "Treasure:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        // The sound call at 300 falls together with the start of the first card.
        var clip = new ClipDraft(screen.Object).Scale(panel.Object, (0, 0.8f), (160, 1.04f), (260, 1))
            .Call(300, modal, m => m.PlaySfxForAnimSequence);
        for (var i = 0; i < s_Pictures.Length; i++)
        {
            var step = panel.Card(new Rect(First + i * (Step + Gap), 84, Step, 340));
            step.Object.Name = $"Step {i + 1}";
            step.With(build.Art("endless")).Picture(s_Pictures[i], Step / 2, 108, 1.7f);
            var text = step.Label(s_Texts[i], TextStyle.Body.Centred, new Rect(12, 188, Step - 24, 140));
            if (i < s_Pictures.Length - 1)
                Pane.Localize(text, $"Treasure:{i + 1}");
            else
            {
                // The game fills in the number of digs.
                modal.m_ChestText = text;
                step.Picture("icon-coin", 58, 148, 1.2f);
                step.Picture("icon-pearl", Step - 58, 148, 1.2f);
            }
            // Cards start at 300, 800 and 1300, and the last is settled at 1560. The two zero keys
            // keep a card invisible until its turn; without the second it would grow slowly from
            // time 0.
            var start = 300 + i * 500;
            clip.Scale(step.Object, (0, 0), (start, 0), (start + 160, 1.08f), (start + 260, 1));
        }
        var understood = modal.m_UnderstoodButton =
            panel.GreenButton("Got it!", new Rect(Width / 2 - 150, Height - 108, 300, 78));
        Pane.Localize(understood, "HowToPlay:Advance");
        understood.onTapped.Calls(modal, m => m.DismissModal);
        // Takes the same rectangle as the "Got it!" button, so the two must not be shown together;
        // this one starts inactive.
        var play = modal.m_PlayButton =
            panel.GreenButton("Extra shift", new Rect(Width / 2 - 150, Height - 108, 300, 78));
        Pane.Localize(play, "QuickPlay:Title");
        play.onTapped.Calls(modal, m => m.OnPlayPressed);
        play.SceneObject.IsActive = false;
        screen.Object.AddComponent<Animator>().Data =
            bundle.Add("treasure_info_motion", new AnimatorData().AddState("Intro", clip.Finish()));
        bundle.AddScene(screen.Object.Name, screen.Object);
    }
}
