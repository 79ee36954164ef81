/*
 * Builds the template of what is read and pressed in a conversation: the box with its text, the
 * speaker's name, the buttons and the card of a quest. Add lays them out under one canvas and
 * hands them to ConversationUI, whose handlers the buttons call. Box, name and Next hang on one
 * holder that Animate moves, while Skip stays in its place and fades with the whole. The card is a
 * template with its own clips, which ConversationUI gets as m_ToasterPrefab.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Box with the text of a conversation, the speaker's name, and the card of a new quest.</summary>
internal sealed class TalkWords(Artwork kit, Artwork art)
{
    private const float Width = 1380, Height = 210;

    public void Add(BundleDraft bundle)
    {
        var path = ConversationLoader.kDefaultUiPrefab;
        var all = Pane.Template(path.name!, kit, 1600, 1000);
        all.Stretch();
        all.Object.AddComponent<Canvas>();
        all.Object.AddComponent<CanvasGroup>();
        var words = all.Object.AddComponent<ConversationUI>();
        words.m_CanvasRaycaster = all.Object.AddComponent<UIRaycaster>();
        // The back key does the same as the Skip button.
        all.BackKey().Calls(words, w => w.HandleSkipButtonPressed);

        // Below the buttons: a tap anywhere else shows the next line too.
        var anywhere = all.Layer("Anywhere");
        anywhere.AsButton().onTapped.Calls(words, w => w.HandleNextButtonPressed);
        words.m_Anywhere = anywhere.Object;
        anywhere.Object.IsActive = false;
        var holder = all.Middle("Holder", Width, Height);
        // The middle of the box is 149 above the screen's lower edge, so with a height of 210 it
        // covers 44 to 254.
        holder.Hang(new Vector2(0.5f, 0), new Vector2(0, -149));
        AddBox(holder, words);
        AddName(holder, words);
        AddButtons(all, holder, words);
        var news = all.Middle("News", 0, 0);
        // Between the heads of the speakers.
        news.Hang(new Vector2(0.5f, 1), new Vector2(-258, 0));
        // The card begins 36 right of this point and is 444 wide, so with the offset of -258 it
        // runs from -222 to 222 around the middle of the screen.
        words.m_ToasterRoot = news.Object;
        words.m_ToasterPrefab = bundle.Add("ConversationToaster", MakeCard(bundle));

        words.m_Animator = all.Object.AddComponent<Animator>();
        words.m_Animator.Data =
            bundle.Add("conversation_words_clips", Animate(all.Object, words, holder.Object));
        // Hidden until the game has positioned it.
        all.Object.IsActive = false;
        bundle.Add(path.name!, all.Object);
    }

    private void AddBox(Pane holder, ConversationUI words)
    {
        var box = holder.Layer("Box").With(art);
        box.Fill("box");
        box.Picture("scallops", Width / 2, Height);
        words.m_DialogBG = box.Transform;
        // The text hangs on the holder, not on the box, so flipping m_DialogBG does not mirror the
        // words.
        var text = words.m_DialogText = holder.Label(
            "I have stood in this line for eleven years, dear, and I have brought my own spoon.",
            TextStyle.Body.Left with { Size = 35 }, new Rect(60, 26, 1060, 150));
        text.SceneObject.Name = "Words";
    }

    /// <summary>The name slides along the edge of the box to the current speaker.</summary>
    private void AddName(Pane holder, ConversationUI words)
    {
        const float first = 220, shift = 30;
        var name = holder.Middle("Name", 0, 0).With(art);
        name.Hang(new Vector2(0.5f, 1), new Vector2(TalkStage.Places[0], 0));
        // Starts 30 + 220 - 165 = 85 right of the left speaker's position and ends at 325. The
        // sign is a part of name, so it travels along when name is moved.
        var sign = name.Part("Sign", new Rect(shift + first - 165, -56, 240, 62));
        sign.Fill("sign");
        words.m_SpeakerNameText =
            sign.Label("Odette", TextStyle.On(Tone.Grape, 34) with { ContourWidth = 4 }, new Rect(16, 0, 208, 60));
        words.m_SpeakerNameTag = name.Object;
        words.m_MaxSpeakerNameTagTravelDist = new Vector2(840, 0) * Pane.Unit;
    }

    private static void AddButtons(Pane all, Pane holder, ConversationUI words)
    {
        var next = holder.GreenButton("Next", new Rect(1157, 70, 190, 84));
        next.onTapped.Calls(words, w => w.HandleNextButtonPressed);
        next.SceneObject.Name = "Next";
        Pane.Localize(next, "ConversationUI:Next");
        AddSkip(all).onTapped.Calls(words, w => w.HandleSkipButtonPressed);
    }

    /// <summary>Adds the button that skips a conversation or a cutscene.</summary>
    public static ButtonAdv AddSkip(Pane all)
    {
        var skip = all.CreamButton("Skip", Pane.SkipPlace with { X = 24, Y = 12 });
        skip.SceneObject.Name = "Skip";
        Pane.Localize(skip, "ConversationUI:Skip");
        return skip;
    }

    private SceneObject MakeCard(BundleDraft bundle)
    {
        var made = Pane.Template("News", kit, 0, 0);
        // The root has no size and hangs on its parent's upper left corner. Only the card inside
        // it is animated, so the root's own position stays free for whoever places it.
        made.Transform.AnchorMin = made.Transform.AnchorMax = new Vector2(0, 1);
        var card = made.Part("Card", new Rect(36, 30, 444, 112));
        card.With(art).Fill("card");
        var toaster = made.Object.AddComponent<ConversationUIToaster>();
        toaster.m_Icon = card.LatePicture(new Rect(22, 20, 72, 72));
        toaster.m_Title = card.Label(
            "New quest", TextStyle.Caption.In(Palette.Brick) with { Size = 24 }, new Rect(118, 14, 280, 36));
        toaster.m_Description = card.Label("Build the terrace", TextStyle.Headline.Left, new Rect(118, 52, 300, 42));
        card.With(art).Picture("news", 428, 10, angle: 8);
        toaster.m_Animator = made.Object.AddComponent<Animator>();
        // The card ends 30 + 112 = 142 below the root, so moving it up by 190 takes it past the
        // upper edge of the screen.
        var away = new Vector2(0, 190) * Pane.Unit;
        // In drops the card 10 too far by 300 and lets it settle at 400, when the toaster is told.
        // Out needs the flag Outro and reports at 270, just after the card has left at 260.
        toaster.m_Animator.Data = bundle.Add("conversation_card_clips", new AnimatorData()
            .AddState("In", new ClipDraft(made.Object)
                .Move(card.Object, (0, away), (300, new Vector2(0, -10) * Pane.Unit, Ease.OutQuadratic), (400, default))
                .Call(400, toaster, t => t.OnIntroAnimComplete).Finish())
            .AddState("Out", new ClipDraft(made.Object).Move(card.Object, (0, default), (260, away, Ease.InQuadratic))
                .Call(270, toaster, t => t.OnOutroAnimComplete).Finish())
            .OnFlag("Outro", true, "Out"));
        return made.Object;
    }

    private static AnimatorData Animate(SceneObject all, ConversationUI words, SceneObject holder)
    {
        // A click meant for something else must not skip the first line before anybody has seen it. One on a button counts
        // as soon as the box is almost there.
        const float way = 620, back = 110, arrival = 400, seen = 300;
        // More than the 149 + 105 + 56 = 310 that the box and the name sign above it reach over
        // the screen's lower edge, so both are out of sight.
        var below = new Vector2(0, -330) * Pane.Unit;
        // In keeps everything invisible until 200 and opaque from 340; the box sets off at 240, is
        // 10 too high at 510 and rests at 620. OnIntroTransitionFinished comes at 400, while the
        // box still moves, and OnWordsSeen at 620 + 300 = 920. Out reports at 460, after the box
        // has gone at 280, the fade has ended at 300 and the stage has reported at 440.
        return new AnimatorData()
            .AddState("Hidden", new ClipDraft(all).Fade(all, (0, 0)).Move(holder, (0, below)).Finish())
            .AddState("In", new ClipDraft(all)
                .Fade(all, (0, 0), (200, 0), (340, 1))
                .Move(holder, (0, below), (240, below), (way - back, new Vector2(0, 10) * Pane.Unit, Ease.OutQuadratic),
                    (way, default))
                .Call(arrival, words, w => w.OnIntroTransitionFinished)
                .Call(way + seen, words, w => w.OnWordsSeen).Finish())
            .AddState("Out", new ClipDraft(all)
                .Fade(all, (0, 1), (160, 1), (300, 0)).Move(holder, (0, default), (280, below, Ease.InQuadratic))
                .Call(460, words, w => w.OnOutroTransitionFinished).Finish())
            .OnTrigger(nameof(ConversationUI.Transition.Intro), "In")
            .OnTrigger(nameof(ConversationUI.Transition.Outro), "Out");
    }
}
