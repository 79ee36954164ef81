/*
 * Builds the two halves of a tray: a biscuit tube with its count on the left, and a round dig
 * meter with caption and info button on the right. Add lays out both halves and leaves the meters
 * to AddBiscuits and AddChest, which attach the game's meter components and hand them the pictures
 * they drive. Things that are not part of the tray itself, such as the tick, the rising "+5" and
 * the gleams, go into the bundle and are reached by reference. No progress is worked out here.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Progress of the digs in the intro of quick play, hidden when there are none.</summary>
internal sealed class DigMeters(BundleDraft bundle, Artwork kit, Artwork art)
{
    /// <summary>Adds the biscuits and the finds on both sides of the goal.</summary>
    public void Add(Pane tray)
    {
        var (left, right) = (tray.Layer("Left"), tray.Layer("Right"));
        // Each half gets its own activator that points back at that half, so the tray itself
        // carries none.
        foreach (var part in new[] { left, right })
            part.Object.AddComponent<InfiniteQuickPlayStateActivator>().m_VovadazParentActivator = part.Object;
        var biscuits = left.Point("Biscuits", 84, 84);
        biscuits.Object.AddComponent<TutorialInteractible>();
        AddBiscuits(biscuits);
        // AddBiscuits must have run by now, because it attaches the meter that is looked up here;
        // without it the lookup gives null and the assignment throws.
        biscuits.Object.GetComponent<VovadazBiscuitMeter>()!.m_Count =
            left.With(kit).Label("0/10", TextStyle.Number with { Size = 24 }, new Rect(104, 62, 74, 40));
        const float chest = 96, words = 170;
        // The centre of the chest lies 90 from the tray's right edge. The part is 120 wide and
        // starts at middle - 60, and the caption is 170 wide and starts at middle - 85, so both
        // share that centre.
        var middle = tray.Size.X - 90;
        AddChest(right.Part("Chest", new Rect(middle - 60, 2, 120, 120)), chest / 120);
        Pane.Localize(
            right.With(kit).Label(
                "Treasure hunt", TextStyle.Caption.Centred with { Size = 20 }, new Rect(middle - words / 2, 112, words, 48)), "Treasure:Title");
        var info = right.With(kit).RoundButton(Tone.Grape, "icon-info", tray.Size.X - 14, 22, 24);
        info.onTapped.Calls(info.SceneObject.AddComponent<VovadazInfoModalButton>(), i => i.OnInfoButtonPressed);
    }

    private void AddBiscuits(Pane meter)
    {
        meter.Picture("biscuit-tube", 0, 0);
        var biscuits = meter.Object.AddComponent<VovadazBiscuitMeter>();
        // The full tube lies exactly over the empty one and is filled from the bottom, so a
        // partial fill reads as a level. Moving one picture without the other breaks this.
        biscuits.m_MeterFill = meter.Picture("biscuit-tube-full", 0, 0);
        (biscuits.m_MeterFill.Mode, biscuits.m_MeterFill.FillOrigin) = (ImageMode.Filled, Side.Bottom);
        biscuits.m_EdgeImg = meter.Picture("biscuit", 0, 0, 0.6f);
        // Templates do not hang from the tray, so they are given their artwork explicitly and are
        // stored in the bundle for the meter to refer to.
        var tick = Pane.Template("BiscuitTick", art, 0, 0);
        tick.Picture("biscuit-tick", 0, 0);
        biscuits.m_MeterTickPrefab = bundle.Add(tick.Object.Name, tick.Object);

        // The game doubles the size of its text.
        var change = Pane.Template("BiscuitsWon", kit, 0, 0);
        var words = change.Point("Words", 52, -10);
        words.Label("+5", TextStyle.Number with { Size = 18, Contour = Palette.Ink, ContourWidth = 3 }, new Rect(-40, -16, 80, 32));
        var group = words.Object.AddComponent<CanvasGroup>();
        // The words grow from 0.4 to 1.2 and settle at 1 by 280, rise by 34 units until 1700, and
        // stay opaque until 1200 before they fade out.
        var clip = new ClipDraft(change.Object)
            .Scale(words.Object, (0, 0.4f), (180, 1.2f), (280, 1))
            .Move(words.Object, (0, default), (1700, new Vector2(0, 34) * Pane.Unit))
            .Set(group, g => g.Alpha, (0, 1), (1200, 1), (1700, 0));
        change.Object.AddComponent<Animator>().Data =
            bundle.Add("biscuits_won_clips", new AnimatorData().AddState("Rise", clip.Finish()));
        biscuits.m_BalanceChangePrefab = bundle.Add(change.Object.Name, change.Object);
    }

    private void AddChest(Pane chest, float scale)
    {
        // Scale is 96 / 120 = 0.8 and applies to this point only, so the ring shrinks while the
        // pane that becomes the button keeps its size of 120.
        var middle = chest.Point("Meter", chest.Size.X / 2, chest.Size.Y / 2, scale);
        middle.Picture("dig-ring", 0, 0);
        var digs = chest.Object.AddComponent<VovadazDigMeter>();
        digs.m_MeterFill = middle.Picture("dig-ring-full", 0, 0);
        (digs.m_MeterFill.Mode, digs.m_MeterFill.FillOrigin, digs.m_MeterFill.FillsClockwise) =
            (ImageMode.Radial, Side.Top, true);
        digs.m_DigStateImg = middle.Picture("dig-mound", 0, 0);
        digs.m_MeterAnim = middle.Point("Gleams", 0, 0).Object.AddComponent<SkeletonGraphic>();
        digs.m_MeterAnim.Data = bundle.Add("dig_meter_gleams", MakeGleams());
        (digs.m_MeterAnim.StartingAnimation, digs.m_MeterAnim.TakesRays) = ("Rest", false);
        chest.AsButton().onTapped.Calls(digs, d => d.OnVovadazStateIconButtonPressed);
    }

    /// <summary>A few gleams for each dig, and many for the last.</summary>
    private SkeletonData MakeGleams()
    {
        const int count = 6;
        const float reach = 0.55f, period = 1500;
        var figure = new SkeletonDraft();
        for (var i = 0; i < count; i++)
        {
            // SinCos returns the sine first, hence y before x. The six bones stand 60 degrees
            // apart on a circle of radius 0.55, turned by 0.4 radians: the first is at about
            // (0.51, 0.21).
            var (y, x) = MathF.SinCos(MathF.Tau * i / count + 0.4f);
            figure.Bone($"{i}", "", new Vector2(x, y) * reach).Slot($"{i}", $"{i}", kit.SpriteOf("gleam"));
        }
        var (rest, idle, full) = (figure.Loop("Rest", 1000), figure.Loop("Idle", period), figure.Loop("Full", period));
        for (var i = 0; i < count; i++)
        {
            // Starts are spread over the first half of the period: 0, 125, 250 and so on to 625.
            // The last gleam has shrunk again at 1325, before the loop restarts at 1500.
            var start = period / 2 * i / count;
            rest.Fade($"{i}", (0, 0));
            // Idle shows just gleams 0 and 3, which stand opposite each other, at up to 0.6; Full
            // shows all six at up to 1.
            idle.Fade($"{i}", (0, i % 3 == 0 ? 1 : 0)).Scale($"{i}", (0, 0), (start, 0), (start + 350, 0.6f), (start + 700, 0));
            full.Fade($"{i}", (0, 1)).Scale($"{i}", (0, 0), (start, 0), (start + 350, 1), (start + 700, 0));
        }
        return figure.Finish();
    }
}
