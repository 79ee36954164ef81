/*
 * Lays out the inbox modal and hands its pieces to the fields of InboxModal. Add builds the desk
 * with its hints, pile and letter; AddPile also has MakeEnvelope make the InboxMessageCell, a
 * prefab of its own with clips from MakeMotions. Scene, clips and prefab all go into m_Bundle.
 * Several pieces share one place, such as the buttons and words below the letter, so whatever
 * shows one of them has to hide the others.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A pile of envelopes on the left, and the open letter on the right.</summary>
internal sealed class InboxScene(ContentBuild build, Artwork art)
{
    /// <summary>Characters who write letters.</summary>
    private static readonly string[] s_Senders = ["mabel", "nell", "otis", "finn"];

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kInboxModal.bundle!);

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kInboxModal.name!, build.Kit);
        var inbox = screen.Object.AddComponent<InboxModal>();
        screen.Layer("Behind").Dim(0.6f);
        var desk = screen.Middle("Desk", 1600, 1000);
        desk.With(art).Picture("window", 800, 550);
        var panel = desk.Part("Panel", new Rect(110, 150, 1380, 800));
        Pane.Localize(panel.Title("Letters", Tone.Teal, 340), "Inbox:Title");
        AddPile(desk, inbox);
        AddLetter(desk, inbox);
        inbox.m_EmptyMessage = AddHint(desk, "Nobody has written.", "Inbox:Empty");
        inbox.m_TapALetter = AddHint(desk, "Tap a letter to read it.", "Inbox:TapALetter");
        panel.CloseButton().onTapped.Calls(inbox, i => i.OnCloseButton);
        // Covers the whole screen and is added last, so it lies over the other pieces once
        // activated. It starts inactive, or no letter could be tapped.
        var absorber = inbox.m_TapAbsorber = screen.Layer("Wait").Object;
        absorber.AddComponent<TouchArea>();
        absorber.IsActive = false;
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>
    /// Both hints get the same rectangle, which lies over the place of the letter, so two of the
    /// three shown at once would overlap.
    /// </summary>
    private static SceneObject AddHint(Pane desk, string text, string id)
    {
        var hint = desk.Label(text, TextStyle.Headline.In(Palette.Plum), new Rect(800, 450, 620, 160));
        Pane.Localize(hint, id);
        return hint.SceneObject;
    }

    /// <summary>
    /// Adds the list of letters. The game lays letters out in units of its own, of which the list is 500 high.
    /// </summary>
    private void AddPile(Pane desk, InboxModal inbox)
    {
        const float width = 590, height = 696, units = 500;
        var tray = desk.Part("Pile", new Rect(148, 216, width, height));
        // Visible while there are only a few letters.
        tray.With(art).Picture("postmark", width / 2 + 100, 520, 2.2f, -8).Colour = Colour.White.WithAlpha(0.5f);
        var scale = height * Pane.Unit / units;
        // The size is divided by the scale that is applied next, so the list still fills the tray.
        // Inside, it is 500 units high and 590 * 500 / 696, about 424, units wide.
        var list = tray.Part("Letters", new Rect(0, 0, width / scale, height / scale));
        list.Transform.LocalScale = new Vector3(scale, scale, 1);
        // Puts the centre of the list on the centre of the tray, 295 pixels right and 348 down,
        // since Part worked from the unscaled size.
        list.Transform.AnchoredPosition = new Vector2(width / 2, -height / 2) * Pane.Unit;
        (_, inbox.m_MessageScroller) =
            list.MakeView<ControlledScrollRect>("Pile", new Rect(0, 0, width / scale, height / scale), isRow: false);
        inbox.m_CellPrefab = MakeEnvelope(width / scale);
    }

    /// <summary>
    /// Makes one envelope and returns its prefab. The clips move only the paper inside, so the
    /// position of the envelope itself stays free for the list.
    /// </summary>
    private SceneObject MakeEnvelope(float width)
    {
        const float height = 276;
        var envelope = Pane.Template("Envelope", build.Kit, width, height);
        envelope.Transform.AnchorMin = envelope.Transform.AnchorMax = new Vector2(0.5f, 1);
        envelope.Transform.Pivot = new Vector2(0.5f, 1);
        var cell = envelope.Object.AddComponent<InboxMessageCell>();
        var paper = envelope.Middle("Paper", width, height);
        paper.Transform.LocalScale = new Vector3(0.94f, 0.94f, 1);
        var drawn = paper.With(art);
        // The new look has no field in the cell: it stays beneath, and the read and open looks are
        // laid over it. Only the open one starts hidden.
        drawn.Picture("envelope-new", width / 2, 0);
        (cell.m_ReadLook, cell.m_SelectedObject) =
            (drawn.Picture("envelope-read", width / 2, 0).SceneObject, drawn.Picture("envelope-open", width / 2, 0).SceneObject);
        cell.m_SelectedObject.IsActive = false;
        // Left edge of the contents, 264 from the middle. Measuring from the middle keeps stamps,
        // text and signs in line with the pictures, which are centred too, whatever the width.
        var left = width / 2 - 264;
        // One stamp per sender, all at the same spot and in the order of s_Senders, so an index
        // into m_Stamps is also an index into the senders. A new sender needs a picture called
        // stamp- plus the name.
        cell.m_Stamps = Array.ConvertAll(s_Senders, sender =>
        {
            var stamp = paper.Point(sender, left + 62, 58);
            stamp.With(art).Picture($"stamp-{sender}", 0, 0, 0.96f, -3);
            return stamp.Object;
        });
        cell.m_Sender = paper.Label("Mabel", TextStyle.Caption.In(Palette.Brick), new Rect(left + 124, 4, 300, 34));
        // Of a letter further back, only the first line is visible.
        cell.m_Subject = paper.Label(
            "Welcome to the harbour!", TextStyle.Headline.Left with { Size = 26 }, new Rect(left + 124, 34, 310, 38));
        var sign = paper.Point("Gift", left + 474, 62);
        sign.With(art).Picture("gift", 0, 0, 0.68f);
        cell.m_GiftSign = sign.Object;
        var tick = paper.Point("Collected", left + 474, 62);
        tick.Picture("tick", 0, 0, 1.5f);
        cell.m_CollectedBadge = tick.Object;
        // Beside the sender, where it hides neither a stamp nor a gift.
        var badge = paper.Tag("tag-coral", left + 360, 4);
        Pane.Localize(badge.Write("New", TextStyle.On(Tone.Coral, 20)), "Inbox:New");
        cell.m_NewBadge = badge.Object;

        cell.m_Button = envelope.AsButton();
        cell.m_Button.onTapped.Calls(cell, c => c.OnButtonTapped);
        cell.m_Button.onSelected.Calls(cell, c => c.OnButtonSelected);
        cell.m_Button.onDeselected.Calls(cell, c => c.OnButtonDeselected);
        cell.m_Animator = envelope.Object.AddComponent<Animator>();
        cell.m_Animator.Data = m_Bundle.Add("envelope_clips", MakeMotions(envelope, paper));
        envelope.Object.AddComponent<InboxMessageDeleted>().m_Cell = cell;
        envelope.Object.AddComponent<CanvasGroup>();
        envelope.Object.IsActive = false;
        return m_Bundle.Add("Envelope", envelope.Object);
    }

    /// <summary>Envelopes give when pressed, stick out while open, and fly off when deleted.</summary>
    private static AnimatorData MakeMotions(Pane envelope, Pane paper)
    {
        // OnFlag names the state to enter before the one to leave, while AtEnd names the ending
        // state first. Opened leads to Open from both Closed and Pressed, but the way back goes to
        // Closed; if Selected is still set then, its own transition leads on to Pressed. An open
        // envelope does not react to Selected. Gone keeps the alpha at 0 after the flight.
        return new AnimatorData()
            .AddState("Closed", At(0))
            .AddState("Pressed", At(3))
            .AddState("Open", At(6))
            .AddState("Deleted", new ClipDraft(envelope.Object)
                .Move(paper.Object, (0, Vector2.Zero), (260, new Vector2(-700, -60)))
                .Fade(envelope.Object, (0, 1), (260, 0))
                .Finish())
            .AddState("Gone", new ClipDraft(envelope.Object).Fade(envelope.Object, (0, 0)).Finish())
            .OnTrigger("Deleted", "Deleted")
            .AtEnd("Deleted", "Gone")
            .OnFlag("Opened", true, "Open", "Closed", blend: 90)
            .OnFlag("Opened", true, "Open", "Pressed", blend: 90)
            .OnFlag("Opened", false, "Closed", "Open", blend: 90)
            .OnFlag("Selected", true, "Pressed", "Closed", blend: 60)
            .OnFlag("Selected", false, "Closed", "Pressed", blend: 60);

        // A clip of one key holds the paper x units to the right. The blends of 60 and 90 ms make
        // the movement.
        AnimationClip At(float x) =>
            new ClipDraft(envelope.Object).Move(paper.Object, (0, new Vector2(x, 0))).Finish();
    }

    private void AddLetter(Pane desk, InboxModal inbox)
    {
        var letter = desk.Part("Letter", new Rect(760, 200, 700, 730));
        inbox.m_LetterContainer = letter.Object;
        var drawn = letter.With(art);
        // Pictures are added from back to front: letter-front comes after the text and the gift
        // but before the buttons, so it lies between them.
        drawn.Picture("letter-back", 348, 360);
        drawn.Picture("letter-paper", 348, 366);
        drawn.Picture("postmark", 562, 88, 0.72f, -8);
        inbox.m_LetterHeader = letter.Label(
            "Welcome to the harbour!", TextStyle.Headline.Left with { Size = 31 }, new Rect(92, 46, 380, 100));
        inbox.m_LetterBody = letter.Label(
            "Dear Nell, the whole town is glad to see a light in the old diner again.", TextStyle.Body.Left,
            new Rect(92, 156, 512, 190));
        inbox.m_LetterBody.Block.Vertical = VerticalAlignment.Top;
        inbox.m_LetterSender =
            letter.Label("Mabel", TextStyle.Caption.In(Palette.Brick).Right, new Rect(300, 346, 304, 36));
        AddGift(letter, inbox);
        drawn.Picture("letter-front", 348, 360);

        // Shared by two buttons and three words, of which one at a time can be readable. Its
        // middle is x = 348, like that of the paper.
        var place = new Rect(208, 576, 280, 90);
        var collect = letter.GreenButton("Collect", place);
        Pane.Localize(collect, "Inbox:Collect");
        var watch = letter.GrapeButton("Watch", place);
        Pane.Localize(watch, "Inbox:Watch");
        // Both buttons report to the same method, so the event does not tell collecting from
        // watching.
        foreach (var button in new[] { collect, watch })
            button.onTapped.Calls(inbox, i => i.OnCollectButton);
        (inbox.m_CollectButton, inbox.m_WatchButton) = (collect.SceneObject, watch.SceneObject);
        var link = letter.TealButton("Have a look", new Rect(178, 576, 340, 90));
        link.onTapped.Calls(inbox, i => i.OnDeepLinkButton);
        (inbox.m_DeepLinkButton, inbox.m_DeepLinkActionText) =
            (link.SceneObject, link.SceneObject.FindBelow<Label>(withInactive: true)!);
        inbox.m_CollectingContainer = AddWord(letter, place, "One moment …", "Inbox:Collecting");
        inbox.m_CollectedContainer = AddWord(letter, place, "Collected", "Inbox:Collected");
        inbox.m_LaterContainer = AddWord(letter, place, "Again tomorrow", "GlobalStore:WatchTomorrow");
        var bin = letter.RoundButton(Tone.Cream, "icon-bin", 84, 630, 32);
        bin.onTapped.Calls(inbox, i => i.OnDeleteButton);
        inbox.m_DeleteButton = bin.SceneObject;
        inbox.m_ExpirationTimer = letter.Part("Time", new Rect(500, 532, 160, 32)).Pill("29d", 150, 0);
    }

    private static SceneObject AddWord(Pane letter, Rect place, string text, string id)
    {
        var word = letter.Label(text, TextStyle.On(Tone.Teal, 30), place);
        Pane.Localize(word, id);
        return word.SceneObject;
    }

    /// <summary>The first gift is centred, the others follow on alternating sides.</summary>
    private static void AddGift(Pane letter, InboxModal inbox)
    {
        const float size = 104, pitch = 124;
        var gift = letter.Part("Gift", new Rect(0, 380, 696, size));
        inbox.m_RewardsContainer = gift.Object;
        var items = gift.Layer("Items");
        inbox.m_ItemsContainer = items.Transform;
        // Filling the tiles from the start keeps a small number of gifts near the middle. Their
        // centres are 348, 472, 224, 596 and 100, so the five span 48 to 648 of the 696 pixels.
        inbox.m_RewardIcons =
        [
            .. new[] { 0, 1, -1, 2, -2 }.Select(step =>
            {
                var tile = items.Part("Item", new Rect(348 + step * pitch - size / 2, 0, size, size));
                tile.Fill("tile");
                var display = tile.Object.AddComponent<ItemDisplay>();
                display.m_ItemIcon = tile.Part("Icon", new Rect(14, 10, 76, 76)).Object.AddComponent<Image>();
                (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
                display.m_QuantityLabel = tile.Pill("100", size + 6, size - 20);
                display.m_QuantityPlate = display.m_QuantityLabel.SceneObject.Parent;
                display.m_NameLabel = tile.Label("Pearl", TextStyle.Caption.Centred, new Rect(-8, size + 6, size + 16, 28));
                tile.AddItemMarks(display);
                return display;
            }),
        ];
    }
}
