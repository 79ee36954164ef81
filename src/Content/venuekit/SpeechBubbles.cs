using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Bubbles for short remarks. They pop up, and disappear by themselves.</summary>
internal static class SpeechBubbles
{
    private const string Prefix = "CharacterSpeechBubble_";

    /// <summary>Milliseconds that a remark is shown: it is read between two clicks, and often far from them.</summary>
    private const int Shown = 3600;

    /// <summary>Pixels from the feet of a speaker to the centre of a bubble that hangs below them.</summary>
    private const float BelowFeet = -62;

    /// <summary>Highest text that leaves a margin in a bubble of the usual size, in pixels.</summary>
    private const float Room = 46;

    /// <param name="drawing">Drawing with its origin at the centre.</param>
    /// <param name="width">Width available for the text, in pixels.</param>
    /// <param name="bundle">Bundle for the clips.</param>
    /// <param name="showsDish">Whether remarks about a dish show it at the corner of the bubble.</param>
    public static void AddTo(
        SceneObject speaker, ReactionType type, Artwork art, string drawing, Vector3 place, float width,
        BundleDraft bundle, bool showsDish = false)
    {
        var bubble = SceneObject.Draft("Speech", speaker);
        bubble.Transform.LocalPosition = place;
        bubble.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World UI Overlay");
        var body = SceneObject.Draft("Bubble", bubble);
        body.AddComponent<SpriteRenderer>().Sprite = art.SpriteOf(drawing);
        var words = SceneObject.Draft("Words", body);
        var text = words.AddComponent<WorldLabel>();
        (TextStyle.Caption.Centred with { Size = 26, Colour = Palette.Ink }).ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingOrder, text.Colour) =
            (new Vector2(width, 40) / Artwork.PixelsPerUnit, 1, Palette.Ink);
        (text.Block.FitsArea, text.Block.SmallestSize, text.Block.LargestSize) =
            (true, 18 / Artwork.PixelsPerUnit, text.Block.Size);
        text.Block.HasEvenLines = true;
        var fitter = bubble.AddComponent<SpeechBubbleFitter>();
        (fitter.m_Bubble, fitter.m_Words, fitter.m_Height) =
            (body.GetComponent<SpriteRenderer>()!, text, Room / Artwork.PixelsPerUnit);

        // The bubble is turned upside down to point up at the speaker's feet, and its text is turned back.
        var below = new Vector2(0, -HangsBy(place.Y * Artwork.PixelsPerUnit));
        var gone = new ClipDraft(bubble).Set(body, part => part.IsActive, (0, false)).Finish(100);
        var said = Say(1, Shown).Move(body, (0, Vector2.Zero)).Finish();
        var saidBelow = Say(-1, Shown).Move(body, (0, below)).Finish();
        // Guests have less to explain than the cook.
        var longer = type == ReactionType.Customer ? 7000 : 12000;
        var staying = Say(1, longer).Move(body, (0, Vector2.Zero)).Finish();
        var stayingBelow = Say(-1, longer).Move(body, (0, below)).Finish();
        var animator = bubble.AddComponent<Animator>();
        animator.Data = bundle.Add($"{speaker.Name}_speech_clips", new AnimatorData()
            .AddState($"{Prefix}init", gone).AddState($"{Prefix}start", said)
            .AddState($"{Prefix}start_bottom", saidBelow).AddState($"{Prefix}start_with_supply", said)
            .AddState($"{Prefix}start{HelperUtils.Staying}", staying)
            .AddState($"{Prefix}start_bottom{HelperUtils.Staying}", stayingBelow));
        var component = speaker.AddComponent<SpeechBubbleSpeakerComponentView>().m_Component;
        (component.speakerType, component.text, component.animator) = (type, words, animator);
        if (showsDish)
            speaker.AddComponent<NodeComponentView>().m_Children = [AddCorner(body, width)];

        ClipDraft Say(int side, int until) => new ClipDraft(bubble)
            .Set(body, part => part.IsActive, (0, true), (until, false))
            .Squash(
                body, (0, default), (150, new(1.08f, 1.08f * side)), (230, new(1, side)), (until - 150, new(1, side)),
                (until - 10, default))
            .Squash(words, (0, new(1, side)));
    }

    /// <summary>Returns how far a hanging bubble is below its usual place, in world units.</summary>
    /// <param name="height">Usual height above the feet, in pixels.</param>
    public static float HangsBy(float height) => (height - BelowFeet) / Artwork.PixelsPerUnit;

    private static SceneObject AddCorner(SceneObject body, float width)
    {
        const float size = 0.42f;
        var corner = SceneObject.Draft("Dish", body);
        corner.Transform.LocalPosition =
            new Vector3(width / 2 + 28, -10 - SupplyTemplates.BareHeight * size, 0) / Artwork.PixelsPerUnit;
        corner.Transform.LocalScale = new Vector3(size, size, 1);
        corner.AddComponent<SortingGroup>().SortingOrder = 2;
        corner.AddComponent<GameEntityTagsComponentView>().m_Component.tags =
            [GameEntityTag.SpeechBubbleDisplayAnchor];
        return corner;
    }
}
