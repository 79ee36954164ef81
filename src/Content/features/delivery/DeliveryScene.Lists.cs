/*
 * Part of the delivery scene that shows lists of gifts: the road with the days of the week, and
 * two slips with the contents of the van. AddRoad and AddSlips create the parts outside the
 * picture, next to marks for their destinations, and hand both to the WeeklyDeliveryUI component.
 * Entries of either list come from AddEntry, which takes the icon and label from
 * DeliveryBoxes.AddReward. Buttons on the slips call methods of the same component.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class DeliveryScene
{
    /// <summary>
    /// Gifts in a list. The road has one more day at its end, without an entry.
    /// </summary>
    private const int Gifts = 6;

    /// <summary>Adds the road to the delivery, with a place for each day. It slides in from below.</summary>
    private void AddRoad(Pane stage, WeeklyDeliveryUI ui)
    {
        // Days lie along the road from -530 in steps of 170, so the sixth is at 320. The last has
        // its own position, 506, with a wider step. The road starts at 1130, and the mark at 909
        // is where it comes to rest.
        const float first = -530, way = 170, below = 1130;
        var road = stage.Point("Road", Middle, below);
        road.With(art).Picture("delivery-road", 0, 0);
        ui.m_ClaimedRewardSlots = new DeliveryRewardSlot[Gifts];
        for (var i = 0; i < Gifts; i++)
        {
            // The point is the centre for the picture, the entry and the number, so moving it
            // moves the whole day.
            var day = road.Point($"Day {i + 1}", first + i * way, -3);
            day.With(art).Picture("delivery-day-coming", 0, 0);
            // Missed gifts cannot be bought before the van comes.
            ui.m_ClaimedRewardSlots[i] = AddEntry(day, 84, missed: "icon-close", picked: "icon-gift");
            AddDay(day, i + 1);
        }
        var last = road.Point("Day 7", 506, -2);
        last.With(art).Picture("delivery-day-last", 0, 0);
        AddDay(last, Gifts + 1);
        (ui.m_SummaryLayoutNode, ui.m_SummaryDestPosNode) = (road.Object, Mark(stage, "Road's place", Middle, 909));

        static void AddDay(Pane day, int number)
        {
            var label = day.Pill($"{number}", 16, 36);
            label.Block.Size = 18 * Pane.Unit;
        }
    }

    /// <summary>Adds an entry of a list: a picked or missed gift.</summary>
    /// <param name="missed">Mark of a missed gift. The usual one says that it is for sale.</param>
    /// <param name="picked">Mark of a picked gift, or null for none.</param>
    private DeliveryRewardSlot AddEntry(
        Pane place, float size, string missed = "icon-pearl", string? picked = null)
    {
        // Centred on the place, but 6 higher. The mark sits near the upper right corner, at (78,
        // 8) for a size of 84.
        var pane = place.Part("Gift", new Rect(-size / 2, -size / 2 - 6, size, size));
        var slot = pane.Object.AddComponent<DeliveryRewardSlot>();
        DeliveryBoxes.AddReward(slot, pane, new Rect(0, 0, size, size), size + 12, size - 14);
        var mark = pane.Point("Mark", size - 6, 8);
        // Without a picture for picked gifts, the image stays unset, so such a slot only has a
        // mark for missed ones.
        if (picked is not null)
            slot.m_DeliveryStateNode.m_GotImage = mark.Picture(picked, 0, 0, 0.8f);
        slot.m_DeliveryStateNode.m_MissedImage = mark.Picture(missed, 0, 0, 0.7f);
        // Both marks share this parent and the same spot: hiding it hides them together, and at
        // most one should be visible.
        slot.m_DeliveryStateNode.m_Node = mark.Object;
        return slot;
    }

    /// <summary>
    /// Adds two panels that slide in from above: contents of the van, and the price for calling it back.
    /// </summary>
    private void AddSlips(Pane stage, WeeklyDeliveryUI ui)
    {
        // A slip reaches 330 below its point, so at -420 it ends at -90, outside the picture.
        // Shown at 430, it covers 165 to 760.
        const float x = 1170, y = 430, above = -420;
        (ui.m_ShowTweenAnchor, ui.m_HideTweenAnchor) = (Mark(stage, "Shown", x, y), Mark(stage, "Hidden", x, above));

        var proof = AddSlip(stage, "Proof", x, above);
        ui.m_ProofOfDeliveryNode = proof.Object;
        ui.m_ProofOfDeliveryRewardSlots = AddGifts(proof, -130);
        // The slip has two alternative endings in the same area, one for a week with all gifts
        // picked and one with some missed. Each is a point of its own, so the component can show
        // one and hide the other.
        var all = proof.Point("All picked", 0, 0);
        var collect = all.GreenButton("Collect", new Rect(-170, 226, 340, 80));
        Pane.Localize(collect, "DailyLogin:Collect");
        collect.onTapped.Calls(ui, u => u.OnProofOfDeliveryCollectPressed);
        ui.m_AllClaimedCollectNode = all.Object;

        var some = proof.Point("Some missed", 0, 0);
        Pane.Localize(
            some.Label("Take the missed ones too?", TextStyle.Body, new Rect(-270, 120, 540, 70)), "DailyLogin:Missed");
        // The second result is the label of the price, kept in a field so that the price can be
        // set later.
        var (everything, price) = some.BuyButton(
            Tone.Cream, "All of them", "4", new Rect(-284, 222, 264, 72), icon: "icon-pearl");
        Pane.Localize(everything, "DailyLogin:CollectAll");
        everything.onTapped.Calls(ui, u => u.OnProofOfDeliveryCollectAllPressed);
        ui.m_CollectAllDaysGemQuantityLabel = price;
        var picked = some.GreenButton("Collect these", new Rect(-4, 216, 288, 84));
        Pane.Localize(picked, "DailyLogin:CollectPicked");
        // Same method as the button in the other ending: taking only the picked gifts is the
        // ordinary collection.
        picked.onTapped.Calls(ui, u => u.OnProofOfDeliveryCollectPressed);
        ui.m_NotAllClaimedCollectNode = some.Object;

        var missed = AddSlip(stage, "Missed", x, above);
        ui.m_MissedDeliveryNode = missed.Object;
        // A second set of slots, since both slips exist at the same time.
        ui.m_MissedDeliveryRewardSlots = AddGifts(missed, -130);
        Pane.Localize(
            missed.Label("Milo was here. Shall he come again with your gifts?", TextStyle.Body, new Rect(-270, 120, 540, 70)),
            "DailyLogin:MissedText");
        var (yes, rush) = missed.BuyButton(
            Tone.Honey, "Yes, please", "1", new Rect(-30, 216, 310, 84), icon: "icon-pearl");
        Pane.Localize(yes, "DailyLogin:Rush");
        yes.onTapped.Calls(ui, u => u.OnYesRushDeliveryButtonClicked);
        var no = missed.CreamButton("No, thanks", new Rect(-280, 222, 232, 72));
        Pane.Localize(no, "DailyLogin:NoRush");
        // Button and price of the offer are kept as well, so the component can reach them after
        // the scene is built.
        no.onTapped.Calls(ui, u => u.OnNoRushDeliveryButtonClicked);
        (ui.m_MissedDeliveryYesButton, ui.m_MissedDeliveryNoButton, ui.m_RushDeliveryGemQuantityLabel) = (yes, no, rush);
    }

    /// <summary>The contents lie around x and y.</summary>
    private static Pane AddSlip(Pane stage, string name, float x, float y)
    {
        // The paper is 595 high and not centred: it extends further below the point, where the
        // buttons are.
        const float width = 620, top = -265, bottom = 330;
        var slip = stage.Point(name, x, y);
        var paper = slip.Panel(new Rect(-width / 2, top, width, bottom - top));
        Pane.Localize(paper.Title("Weekly delivery", Tone.Honey, 400), "DailyLogin:Title");
        return slip;
    }

    /// <summary>
    /// Lays the gifts out in two rows of three, with top as the centre of the first row.
    /// </summary>
    private DeliveryRewardSlot[] AddGifts(Pane slip, float top)
    {
        const int perRow = 3;
        const float way = 176, tile = 138;
        var slots = new DeliveryRewardSlot[Gifts];
        for (var i = 0; i < Gifts; i++)
        {
            // The remainder gives the column, -176, 0 or 176, and the whole-number division the
            // row. With a top of -130, gift 4 has i = 3 and lies at (-176, 28). Its tile ends at
            // 28 + 69 = 97, above the text at 120.
            var place = slip.Point($"Gift {i + 1}", (i % perRow - 1) * way, top + i / perRow * 158);
            var behind = place.Part("Tile", new Rect(-tile / 2, -tile / 2, tile, tile)).Fill("tile");
            slots[i] = AddEntry(place, 104);
            // In these lists the tile takes the role that the open box has in DeliveryBoxes. It is
            // made before the entry, so it lies behind the gift.
            slots[i].m_DimmedBox = behind;
        }
        return slots;
    }
}
