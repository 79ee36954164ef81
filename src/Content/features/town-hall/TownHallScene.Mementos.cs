/*
 * Builds the memento tile that appears all over the hall, the shelf that lines up four of them,
 * and the card with details that opens from a tile. AddMemento is the centre: the shelf uses it
 * with words, while looks, sets and the panel for locked things use it as a small picture. Each
 * tile refers to the one details prefab in m_Details and carries a point that tells where the card
 * goes. The constructor therefore calls MakeDetails before anything else is built. AddPicture and
 * MakeRow are helpers for the other rows as well.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Mementos, in shells that fill with colour from below.</remarks>
internal sealed partial class TownHallScene
{
    /// <summary>
    /// Also decides to which side the details open, so a change affects more than the width of a
    /// tile.
    /// </summary>
    private const int InRow = 4;

    /// <summary>Covers the shells beside the memento, but not their texts.</summary>
    private const float DetailsWidth = 380, DetailsHeight = 150;

    /// <summary>Shelf with four mementos.</summary>
    private SceneObject MakeShelf()
    {
        // A cell is 776 / 4 = 194 wide, and the tile in it 184 by 250. The left two tiles open
        // their details to the right and the other two to the left, which keeps the card within
        // the list. From tile 1, which starts at 199, it spans 397 to 777. Opened to the right
        // from tile 2, it would reach 971.
        const float cell = ListWidth / InRow, height = 260, air = 5;
        var row = MakeRow("MementoShelf", height);
        var shelf = row.Object.AddComponent<TownHallMementoSlot>();
        for (var i = 0; i < InRow; i++)
            shelf.m_MementoDisplays.Add(AddMemento(
                row, new Rect(i * cell + air, air, cell - 2 * air, height - 2 * air), withWords: true,
                side: i < InRow / 2 ? 1 : -1));
        return m_Bundle.Add(row.Object.Name, row.Object);
    }

    /// <param name="withWords">Whether the task is shown below the shell.</param>
    /// <param name="side">1 for details on the right, -1 on the left, 0 above.</param>
    private MementoDisplay AddMemento(Pane holder, Rect place, bool withWords, int side = 0)
    {
        // With words the shell has a fixed size and leaves the lower part of the tile to the text:
        // it ends at 6 + 144 = 150, and the text starts at 153. Without words it fills the tile up
        // to a margin of 4, so a place 106 wide gives a shell of 98.
        var size = withWords ? 144 : place.Width - 8;
        var tile = holder.Part("Memento", place);
        tile.Object.AddComponent<LayoutInputs>().Preferred = tile.Transform.SizeDelta;
        if (withWords)
            tile.Fill("tile");
        var memento = tile.Object.AddComponent<MementoDisplay>();
        var shell = tile.Part("Shell", new Rect((place.Width - size) / 2, withWords ? 6 : 4, size, size));
        // The pale picture has to come first, since the earned one is laid over it and covers it
        // as progress grows.
        memento.m_IconBackground = AddPicture(shell, "Missing");
        memento.m_IconBackground.Colour = Colour.White.WithAlpha(0.6f);
        memento.m_ProgressOverlay = AddPicture(shell, "Earned");
        memento.m_PercentLabel = shell.Pill("40%", size / 2 + 32, size - (withWords ? 32 : 24));
        memento.m_Checkmark = shell.Picture("tick", size - 12, 14, 1.3f);
        if (withWords)
        {
            memento.m_DescriptionLabel =
                tile.Label("Serve Odette 50 times", TextStyle.Small.Centred, new Rect(8, 153, place.Width - 16, 90));
            var fresh = tile.Point("New", 56, 20, 0.8f).Tag("tag-coral", 0, 0);
            Pane.Localize(fresh.Write("New", TextStyle.Count), "Closet:New");
            memento.m_NewBadge = fresh.Object;
        }

        memento.m_Timer = tile.Timer(new Rect(place.Width / 2 - 70, -4, 140, 32), style: TextStyle.Count, plate: "tag-coral");
        (memento.m_ComingSoonContainer, memento.m_ExpiredContainer) =
            (AddState("Soon", "TownHall:Soon"), AddState("Over", "TownHall:Over"));
        // The distance from the middle of the tile is half of both widths plus a gap of 14. For a
        // shelf tile and side 1 this is 92 + (184 + 380) / 2 + 14 = 388, so a card centred there
        // begins at 198, 14 beyond the tile. Half the card's height as y lines up the upper edges.
        memento.m_DetailsLocation = tile.Point(
            "Details", place.Width / 2 + side * ((place.Width + DetailsWidth) / 2 + 14),
            side == 0 ? place.Height / 2 - 60 : DetailsHeight / 2).Object;
        (memento.m_DetailsContainerPrefab, memento.m_DetailsSide) = (m_Details, side);
        // No call is attached here. The button is handed to the display through its field.
        memento.m_DetailsButton = tile.AsButton();
        return memento;

        // Both tags lie in the same place and start hidden, so a new tile shows neither until one
        // is switched on.
        SceneObject AddState(string text, string id)
        {
            var tag = tile.Tag("tag-paper", place.Width / 2, place.Height / 2 - 20);
            Pane.Localize(tag.Write(text, TextStyle.Small.Centred), id);
            tag.Object.IsActive = false;
            return tag.Object;
        }
    }

    private static Image AddPicture(Pane place, string name)
    {
        // The image gets a layer of its own and no drawing yet. It ignores rays, so that a tap on
        // it reaches the button of the tile or row instead.
        var image = place.Layer(name).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    /// <summary>Details beside or above the tapped tile, shared by all tiles. The next tap closes them.</summary>
    private SceneObject MakeDetails()
    {
        const float width = DetailsWidth, height = DetailsHeight;
        const string name = "MementoDetails";
        var all = Pane.Template(name, m_Build.Kit, width, height);
        var card = all.Layer("Card");
        // Lets the clips below fade the card with all its texts as one.
        card.Object.AddComponent<CanvasGroup>();
        var (onLeft, above, onRight) = (card.Layer("On the left"), card.Layer("Above"), card.Layer("On the right"));
        onLeft.Fill("hint");
        // The hint is mirrored for the left side. Only this paper is turned, because the texts are
        // children of the card and would otherwise be mirrored too.
        onLeft.Transform.LocalScale = new Vector3(-1, 1, 1);
        above.Fill("card");
        onRight.Fill("hint");
        var details = all.Object.AddComponent<MementoDetails>();
        // Ordered like the sides -1, 0 and 1 that AddMemento stores in m_DetailsSide. Keep the two
        // in step.
        details.m_Papers = [onLeft.Object, above.Object, onRight.Object];
        details.m_DescriptionLabel =
            card.Label("Serve Odette 50 times", TextStyle.Body, new Rect(22, 14, width - 44, 74));
        // Lies over the progress bar, as a memento shows either the day on which it was earned or
        // how far it has come.
        details.m_EarnedLabel =
            card.Label("Earned on 3 May", TextStyle.Caption.Centred, new Rect(22, 83, width - 44, 38));
        var progress = card.Part("Progress", new Rect(30, 92, width - 60, 40));
        details.m_ProgressContainer = progress.Object;
        details.m_ProgressBar = progress.ProgressBar(Tone.Honey, new Rect(0, 3, width - 60, 34), 0.4f);
        details.m_ProgressLabel = progress.Label("20/50", TextStyle.Count with { Size = 22, Contour = Palette.Ink });
        details.m_Checkmark = card.Picture("tick", width - 14, height - 14, 1.5f);
        var close = card.AsButton();
        close.Clicked.Calls(details, d => d.Close_);
        details.m_CloseButton = close;

        var animator = details.m_Animator = all.Object.AddComponent<Animator>();
        // The cycle is closed, open, opened, closing and closed again. "open" starts it, and the
        // ends of the clips lead from open to opened and from closing to closed. "close" is
        // accepted during opening too, so an early tap is not lost; the closing clip then starts
        // from full size. The callbacks sit at the last moment of their clips, 210 and 120, and
        // have to move along if a clip gets longer or shorter.
        animator.Data = m_Bundle.Add($"{name}_clips", new AnimatorData()
            .AddState(MementoDetails.ClosedState,
                new ClipDraft(all.Object).Fade(card.Object, (0, 0)).Scale(card.Object, (0, 0)).Finish())
            .AddState(MementoDetails.OpenState, new ClipDraft(all.Object)
                .Fade(card.Object, (0, 0), (90, 1)).Scale(card.Object, (0, 0.7f), (140, 1.05f), (210, 1))
                .Call(210, details, d => d.AnimationCallback_Opened).Finish())
            .AddState(MementoDetails.OpenedState,
                new ClipDraft(all.Object).Fade(card.Object, (0, 1)).Scale(card.Object, (0, 1)).Finish())
            .AddState("closing", new ClipDraft(all.Object)
                .Fade(card.Object, (0, 1), (120, 0)).Scale(card.Object, (0, 1), (120, 0.8f))
                .Call(120, details, d => d.AnimationCallback_Closed).Finish())
            .OnTrigger("open", MementoDetails.OpenState)
            .AtEnd(MementoDetails.OpenState, MementoDetails.OpenedState)
            .OnTrigger("close", "closing", MementoDetails.OpenState)
            .OnTrigger("close", "closing", MementoDetails.OpenedState)
            .AtEnd("closing", MementoDetails.ClosedState));
        return m_Bundle.Add(name, all.Object);
    }

    /// <summary>List row with its origin in the upper left corner.</summary>
    private Pane MakeRow(string name, float height)
    {
        // The row is not yet in the bundle. The caller fills it first and then adds it under its
        // name.
        var row = Pane.Template(name, m_Build.Kit, ListWidth, height);
        row.Transform.Pivot = new Vector2(0, 1);
        return row;
    }
}
