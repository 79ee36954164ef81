/*
 * Builds the background template of a conversation: a darkened town, three lights and three slots
 * for speakers, with the clips that bring them in and out. Add makes the parts from back to front
 * and gives the slots to ConversationBG; Animate reads them from there, so they have to be set
 * before it runs. The clips call back into ConversationBG at the end of a transition. Their times
 * are matched to those of the box in TalkWords, which has clips of its own.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Darkened town with three positions for speakers: left, right and centre.</summary>
internal sealed class TalkStage(Artwork kit, Artwork art)
{
    /// <summary>Offsets from the centre of the screen.</summary>
    public static readonly float[] Places = [-470, 470, 0];

    /// <summary>Position of the feet below the upper edge of a screen that is 1000 high.</summary>
    private const float Floor = 968;

    /// <summary>
    /// Scales of a figure, in world units, while it speaks and while it listens.
    /// </summary>
    private const float Talking = 2.9f, Listening = 2.4f;

    private const float Fall = 760;

    public void Add(BundleDraft bundle)
    {
        var path = ConversationLoader.kDefaultBgPrefab;
        var all = Pane.Template(path.name!, kit, 1600, 1000);
        all.Stretch();
        var background = all.Object.AddComponent<ConversationBG>();
        var town = all.Layer("Dusk").With(art);
        var sheet = town.Layer("Sheet").Object.AddComponent<Image>();
        sheet.Colour = Colour.Parse("#16485E").WithAlpha(0.68f);
        town.Object.AddComponent<CanvasGroup>();
        var shade = town.Layer("Shade");
        shade.Transform.AnchorMax = new Vector2(1, 0.5f);
        shade.Fill("shade");

        var middle = all.Middle("Speakers", 0, 0).With(art);
        middle.Hang(new Vector2(0.5f, 0), default);
        // ToArray makes all lights before the first slot, so no light lies over a speaker.
        var lights = Places.Select((x, i) => AddLight(middle, x, i)).ToArray();
        var slots = Places.Select((x, i) => AddSlot(middle, x, i, lights[i])).ToArray();
        background.m_SpeakerSlots = slots;
        background.m_Animator = all.Object.AddComponent<Animator>();
        background.m_Animator.Data =
            bundle.Add("conversation_stage_clips", Animate(all.Object, background, town.Object));
        // Hidden until the game has positioned it.
        all.Object.IsActive = false;
        bundle.Add(path.name!, all.Object);
    }

    private static SceneObject AddLight(Pane middle, float x, int place)
    {
        var light = middle.Point($"Light {place}", x, -530);
        light.Picture("glow", 0, 0);
        light.Object.IsActive = false;
        return light.Object;
    }

    private static ConversationSpeakerSlot AddSlot(Pane middle, float x, int place, SceneObject light)
    {
        // Figures are measured in world units, the canvas in its own.
        const float unit = Canvas.UnitsPerWorldUnit;
        // Here y runs downwards from the screen's lower edge, so 968 - 1000 puts the feet 32 above
        // it.
        var made = middle.Point($"Speaker {place}", x, Floor - 1000);
        var slot = made.Object.AddComponent<ConversationSpeakerSlot>();
        (slot.m_SpeakerHighlightedScale, slot.m_SpeakerNotHighlightedScale) = (Talking * unit, Listening * unit);
        // Place 0 is the left one: the figures at the right and in the centre are flipped, and the
        // box is flipped for the left speaker.
        slot.m_FlipSpeakerAnim = place > 0;
        slot.m_FlipConversationUIDialogBG = place == 0;
        slot.m_Glow = light;
        var sorting = slot.m_SortOrderSpecifier = made.Object.AddComponent<CanvasSortOrderRef>();
        (sorting.m_FindParentCanvas, sorting.m_IncludeChildren, sorting.m_SortOrderOffset) = (true, true, 1);
        // Brings the current speaker in front of the others. Even added up, the offsets 1 and 2
        // stay below 4, the order of the canvas with the words.
        slot.m_SpeakingSortOrderOffset = 2;
        return slot;
    }

    private static AnimatorData Animate(SceneObject all, ConversationBG background, SceneObject town)
    {
        // All have arrived before the box, so that no feet are seen below it.
        const float way = 380, apart = 40;
        var (hidden, coming, going) = (new ClipDraft(all), new ClipDraft(all), new ClipDraft(all));
        hidden.Fade(town, (0, 0));
        coming.Fade(town, (0, 0), (260, 1));
        going.Fade(town, (0, 1), (200, 1), (440, 0));
        foreach (var (i, slot) in background.m_SpeakerSlots.Index())
        {
            var below = new Vector2(0, -Fall) * Pane.Unit;
            // The slots start 40 apart. The last one sets off at 80, is 14 too high at 460 and
            // rests at 570, before the call at 700. On the way out it waits until 40 and is gone
            // at 300, before the town has faded at 440.
            var start = i * apart;
            hidden.Move(slot.SceneObject, (0, below));
            coming.Move(slot.SceneObject,
                (0, below), (start, below), (start + way, new Vector2(0, 14) * Pane.Unit, Ease.OutQuadratic),
                (start + way + 110, default));
            going.Move(
                slot.SceneObject, (0, default), (start / 2, default), (start / 2 + 260, below, Ease.InQuadratic));
        }
        // The triggers take their names from ConversationBG.Transition, so a member renamed there
        // keeps its trigger in step.
        return new AnimatorData()
            .AddState("Hidden", hidden.Finish())
            .AddState("In", coming.Call(700, background, b => b.OnIntroTransitionFinished).Finish())
            .AddState("Out", going.Call(440, background, b => b.OnOutroTransitionFinished).Finish())
            .OnTrigger(nameof(ConversationBG.Transition.Intro), "In")
            .OnTrigger(nameof(ConversationBG.Transition.Outro), "Out");
    }
}
