/*
 * Loads the skeletons of the guests, the heroine and two map characters and checks their clips,
 * their side pictures and the seams of their loops. A figure is named by a string of the form
 * bundle/object, which Load splits and follows to the skeleton data. The tests go through these
 * strings and report the figure that fails.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public sealed class FigureTests : ContentTest
{
    private const string Heroine = "bundle_avatar_first/avatar";

    /// <summary>
    /// Taken from the features themselves, so a further guest is tested without a change here.
    /// </summary>
    private static readonly string[] s_Guests =
        [.. FeatureContent.MakeAll().OfType<GuestContent>().Select(guest => $"{guest.Bundle}/{guest.Template}")];

    [Fact]
    public void Everybody_can_do_what_the_game_asks_for()
    {
        AssertClips(Heroine,
            "Idle1 Fidget1 Fidget2 Fidget3 Fidget4 Fidget5 TravelingFastSide TravelingFastFront TravelingFastBack "
            + "HandHold1 HandHold2 ShoulderShrug ExcitedJump EmoteOutro IdleWatchResults ThumbsUp FistPump "
            + "SuppliesHold SuppliesDrop");
        foreach (var guest in s_Guests)
        {
            AssertClips(guest,
                "WaitingInLine ReadyToSwap ReadyToTravel Traveling ThinkingAboutRequest Requesting WaitingForRequest "
                + "Consuming Leaving blendAngry WaitingInLineAngry WaitingForRequestAngry Cheer CheerStanding");
            // The game waits as long as the clip for a guest to leave.
            Assert.Equal(1, Load(guest).FindClip("Leaving")!.Duration);
        }
    }

    [Fact]
    public void Whoever_walks_through_town_is_complete_from_the_side_in_any_clothes()
    {
        foreach (var walker in s_Guests.Append("bundle_characters/character_10_map")
            .Append("bundle_superhelperchef/character_10_gala_map").Append(Heroine))
        {
            var data = Load(walker);
            foreach (var slot in new[] { "torso", "hair" })
            {
                // Gathers the picture names of all skins into one set for the slot.
                var pictures = data.Skins.SelectMany(skin => skin.Pictures)
                    .Where(picture => picture.Slot == data.FindSlot(slot)).Select(picture => picture.Name).ToHashSet();
                // The rule binds only a figure that has a picture named like the slot: with "hair"
                // it needs "hair-side" as well, without "hair" it passes.
                Assert.True(
                    !pictures.Contains(slot) || pictures.Contains($"{slot}-side"), $"{walker} has no {slot} from the side.");
            }
        }
    }

    [Fact]
    public void Nobody_jumps_when_a_loop_begins_anew()
    {
        var loops = NellMovements.All.Concat(GuestMovements.All).Where(movement => movement.Loop > 0);
        var names = loops.Select(movement => movement.Name).ToHashSet();
        foreach (var data in s_Guests.Append(Heroine).Select(Load))
        {
            var skeleton = new Skeleton(data);
            var state = new AnimationState(skeleton);
            foreach (var clip in data.Clips.Where(clip => names.Contains(clip.Name)))
            {
                // Removes the clip before, so that it cannot mix into the places measured for this
                // one.
                state.ClearTracks();
                var entry = state.SetAnimation(0, clip, loop: true);
                // Stops just short of the end, at 0.9995 for a clip of length 1. At the full
                // duration a loop is back at its start, and the start would be compared with
                // itself.
                var (first, last) = (PlacesAt(0), PlacesAt(clip.Duration - 0.0005f));
                Assert.All(first.Zip(last), pair => Assert.True(
                    Vector2.Distance(pair.First, pair.Second) < 0.01f, $"{data} jumps at the end of {clip}."));

                Vector2[] PlacesAt(float time)
                {
                    entry.TrackTime = time;
                    // An update by zero applies the time set above without moving it on.
                    state.Update(0);
                    return [.. data.Bones.Select((_, bone) => skeleton.PlaceOf(bone).Translation)];
                }
            }
        }
    }

    private void AssertClips(string figure, string names)
    {
        var data = Load(figure);
        Assert.All(names.Split(' '), name =>
            Assert.True(data.FindClip(name) is not null, $"{figure} cannot do {name}."));
    }

    private SkeletonData Load(string figure)
    {
        // A name without a slash fails here, and a missing bundle or object fails in the next
        // statement.
        var (bundle, name) = (figure.Split('/')[0], figure.Split('/')[1]);
        return Host.Bundles.Find(bundle)!.Load<SceneObject>(name)!
            .FindBelow<SkeletonRenderer>(withInactive: true)!.Data!;
    }
}
