/*
 * Builds the gift boxes of the delivery, with one hidden layout for each count from 1 to 6.
 * AddLayout sets the boxes on evenly spaced places, and adds the flight into the van and, from two
 * boxes on, a shuffle. Movements are computed here as clips and stored in the bundle under names
 * that contain the count. Clips report their progress through MechanimTriggers on the animated
 * object. AddBox and AddReward are static and can be used without a set of layouts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Boxes from which the player picks one, with a layout for each number of boxes. Boxes hang in places that are swapped
/// to shuffle them.
/// </summary>
internal sealed class DeliveryBoxes(BundleDraft bundle, Artwork art, Pane stage)
{
    /// <summary>Largest number of boxes, and number of layouts.</summary>
    private const int Most = 6;

    private const float Middle = 756, Floor = 780;
    /// <summary>
    /// Boxes stand 184 apart until that would exceed the room. Five boxes need 4 * 184 = 736 and
    /// keep the gap, while six are moved together to 780 / 5 = 156.
    /// </summary>
    private const float Room = 780, Gap = 184;
    private const float StepTime = 320;

    /// <summary>All alike: nobody can follow a gift while they are shuffled.</summary>
    private const string BoxColour = "coral";

    /// <summary>
    /// Both arrays are indexed by count - 1. The names must match the states made in AddShuffle,
    /// and a single box has an empty name because it gets no shuffle. The mat is added before the
    /// layouts that stand on it.
    /// </summary>
    public (SceneObject[] Layouts, string[] Shuffles, Image Mat) Add()
    {
        var mat = stage.With(art).Picture("delivery-mat", Middle, 778, 1.1f);
        var numbers = Enumerable.Range(1, Most).ToArray();
        return (
            [.. numbers.Select(AddLayout)],
            [.. numbers.Select(static count => count > 1 ? $"Shuffle {count}" : "")],
            mat);
    }

    /// <summary>Adds a gift in its box, in the size of its drawing.</summary>
    public static DeliveryRewardSlot AddBox(Pane place, Artwork art, int index, string colour, bool isShining = false)
    {
        const float size = 132, height = 128;
        // The place is the middle of the lower edge, so the box stands on it.
        var pane = place.Part("Box", new Rect(-size / 2, -height, size, height));
        var slot = pane.Object.AddComponent<DeliveryRewardSlot>();
        slot.m_SlotIndex = index;
        if (isShining)
            pane.Point("Light", size / 2, height / 2, 0.42f).Glow(0, 0, isWhole: true);
        // Parts are added from back to front: open box, reward, closed box. The closed box thus
        // covers the gift until it is hidden.
        slot.m_DimmedBox = pane.With(art).Picture($"gift-{colour}-open", size / 2, height);
        AddReward(slot, pane, new Rect(18, -8, size - 36, size - 36), size - 4, height - 22);
        slot.m_Box = pane.With(art).Picture($"gift-{colour}-closed", size / 2, height);
        // The name counts from 1, the slot index from 0.
        slot.m_Box.SceneObject.Name = $"Gift {index + 1}";
        return slot;
    }

    /// <summary>
    /// Right and bottom place the label, not the icon: it ends at right and reaches from 14 above
    /// bottom to 22 below. In AddBox that is 106 + 22 = 128, the lower edge of the box. The icon
    /// takes no rays, so it does not block clicks on what lies behind.
    /// </summary>
    public static void AddReward(DeliveryRewardSlot slot, Pane pane, Rect place, float right, float bottom)
    {
        var icon = pane.Part("Icon", place);
        slot.m_Reward = icon.Object.AddComponent<Image>();
        (slot.m_Reward.KeepsAspect, slot.m_Reward.TakesRays) = (true, false);
        icon.Object.AddComponent<ImagePreserveAspect>();
        slot.m_RewardLabel = pane.Label(
            "150", TextStyle.Number with { Colour = Palette.White, Contour = Palette.Ink, Size = 30 },
            new Rect(right - 90, bottom - 14, 90, 36));
    }

    private SceneObject AddLayout(int count)
    {
        var layout = stage.Layer($"{count} boxes");
        var way = count > 1 ? Math.Min(Gap, Room / (count - 1)) : 0;
        var places = new SceneObject[count];
        for (var i = 0; i < count; i++)
        {
            // Spreads the places evenly around Middle. Three boxes stand at 572, 756 and 940.
            var place = layout.Point($"Place {i + 1}", Middle + (i - (count - 1) / 2f) * way, Floor);
            // The only box to click shines, since the van is full of others.
            AddBox(place, art, i, BoxColour, isShining: count == 1);
            places[i] = place.Object;
        }
        // Picked box and flight start from the same point, 60 above the floor.
        var group = layout.Object.AddComponent<SlotShuffleGroup>();
        group.m_SelectedSlotNode = layout.Point("Picked", Middle, Floor - 60).Transform;
        group.m_TruckMechanimAnimNode = AddFlight(layout.Point("Flight", Middle, Floor - 60), count);
        if (count > 1)
            AddShuffle(layout, places, count);
        // Hidden only after everything is in place; whoever uses the layout has to activate it.
        layout.Object.IsActive = false;
        return layout.Object;
    }

    /// <summary>Attached objects are thrown into the open side of the van.</summary>
    private SceneObject AddFlight(Pane flight, int count)
    {
        var triggers = flight.Object.AddComponent<MechanimTriggers>();
        // Offset of the landing from the start. Positive y is up, and the factor 1.6 in the clip
        // lifts the gift to 368 before it drops to 230, which gives the arc.
        var end = new Vector2(-150, 230) * Pane.Unit;
        // Keys are absolute positions read from the flight now, so the point must be in its final
        // place before this runs. The second trigger fires at 620 on landing, and the scale
        // reaches 0 only at 660.
        var clip = new ClipDraft(flight.Object)
            .Set(flight.Transform, t => t.AnchoredPosition.X, (0, flight.Transform.AnchoredPosition.X),
                (620, flight.Transform.AnchoredPosition.X + end.X, Ease.Linear))
            .Set(flight.Transform, t => t.AnchoredPosition.Y, (0, flight.Transform.AnchoredPosition.Y),
                (300, flight.Transform.AnchoredPosition.Y + end.Y * 1.6f, Ease.OutQuadratic),
                (620, flight.Transform.AnchoredPosition.Y + end.Y, Ease.InQuadratic))
            .Scale(flight.Object, (0, 1), (300, 0.8f), (600, 0.36f), (660, 0))
            .Turn(flight.Object, (0, 0), (620, 340))
            .Call(300, triggers, t => t.AnimTrigger1)
            .Call(620, triggers, t => t.AnimTrigger2);
        flight.Object.AddComponent<Animator>().Data = bundle.Add($"gift_flight_{count}", new AnimatorData()
            .AddState("Rest", new ClipDraft(flight.Object).Finish())
            .AddState("item_fly_into_truck", clip.Finish()));
        return flight.Object;
    }

    /// <summary>Swaps two boxes at a time, one passing in front of the other.</summary>
    private void AddShuffle(Pane layout, SceneObject[] places, int count)
    {
        const float arc = 74;
        var triggers = layout.Object.AddComponent<MechanimTriggers>();
        var steps = 3 + count;
        // For each box, the index of the place where it stands at the moment.
        var at = Enumerable.Range(0, count).ToArray();
        var home = Array.ConvertAll(places, static place => ((CanvasTransform)place.Transform).AnchoredPosition);
        var poses = places.Select(static _ => new List<Pose<Vector2>> { (0, Vector2.Zero) }).ToArray();
        for (var step = 0; step < steps; step++)
        {
            // First and second are boxes, not places. The second lies 1 to count - 1 further
            // round, so it differs from the first. With three boxes the first steps swap 0 and 1,
            // then 2 and 1, then 1 and 2.
            var first = step * 5 % count;
            var second = (first + 1 + step % (count - 1)) % count;
            var start = step * StepTime;
            (at[first], at[second]) = (at[second], at[first]);
            for (var box = 0; box < count; box++)
            {
                // Poses are offsets from the box's own starting place, so a box that is back home
                // has the offset zero.
                var (from, to) = (poses[box][^1].Value, home[at[box]] - home[box]);
                if (box == first || box == second)
                {
                    // One box swings up by 74 and the other down by 37 halfway, so they do not run
                    // through each other.
                    var side = box == first ? arc : -arc / 2;
                    poses[box].Add((start + StepTime / 2, (from + to) / 2 + new Vector2(0, side * Pane.Unit)));
                }
                // Boxes that wait get a key too. Without it, they would start drifting towards
                // their next place too early.
                poses[box].Add((start + StepTime, to));
            }
        }
        var clip = new ClipDraft(layout.Object);
        for (var box = 0; box < count; box++)
            clip.Move(places[box], poses[box].ToArray());
        // Fires when the last swap ends: six boxes take 9 steps, 9 * 320 = 2880.
        clip.Call(steps * StepTime, triggers, t => t.AnimTrigger1);
        layout.Object.AddComponent<Animator>().Data = bundle.Add($"gift_shuffle_{count}", new AnimatorData()
            .AddState("Rest", new ClipDraft(layout.Object).Finish())
            .AddState($"Shuffle {count}", clip.Finish()));
    }
}
