/*
 * Drafts the marks and banners that answer a tap and stores them in the venue's bundle, all
 * through Add. The builders share one order: draft a root, hang drawings on it, key clips against
 * those objects, store the clips, and store the root last. Check marks, lock and banners move
 * through an Animator, whereas the refusal is a run of frames for a FlashAnimRenderer. AddNumber
 * stands apart: it stores nothing and hands its object back to the caller.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Feedback on taps in a level: a check mark, a refusal, a lock, or a banner with the reason.</summary>
internal sealed class TapMarks(BundleDraft bundle, Artwork art, Artwork kit)
{
    /// <summary>
    /// Highest visit count that gets its own states; a count of 6 would have none in the clips.
    /// </summary>
    private const int MostVisits = 5;

    /// <summary>Pixels between the check marks of a place, one for each visit. To the right, they would cover an order.</summary>
    private const float CheckSpacing = -22;

    private const float FramesPerSecond = 30;

    /// <summary>In front of bubbles and meters.</summary>
    private static readonly SortingLayer s_Layer = SortingLayer.Named("World UI Overlay");

    public void Add()
    {
        AddCheckMark(DestinationUtils.CheckMarkAsset, "mark-check");
        AddCheckMark(DestinationUtils.CleaningMarkAsset, "mark-cleaning");
        AddLock();
        AddRefusal();
        AddBanner("HandsFull", "icon-cloche", Tone.Coral);
        AddBanner("OutOfCoffee", "icon-cloche", Tone.Coral);
        AddBanner("ComesNext", "icon-clock", Tone.Teal);
    }

    private static SceneObject Mark(string name)
    {
        var mark = SceneObject.Draft(name);
        mark.AddComponent<SortingGroup>().SortingLayer = s_Layer;
        return mark;
    }

    /// <summary>
    /// Rises from 0 to 1 in the first fifth, with a slight overshoot, and falls back in the last fifth.
    /// </summary>
    private static float Swell(float share) =>
        Ease.OutBack.At(Math.Min(share * 5, 1)) * Math.Min((1 - share) * 5, 1);

    private SceneObject Show(string drawing, SceneObject parent, int order)
    {
        var made = SceneObject.Draft(drawing, parent);
        var renderer = made.AddComponent<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = (art.SpriteOf(drawing), order);
        return made;
    }

    private void AddCheckMark(string name, string drawing)
    {
        var mark = Mark(name);
        var check = Show(drawing, mark, 0);
        check.AddComponent<LeavesAfterimage>().m_Picture = check.GetComponent<SpriteRenderer>()!;
        // Marks for visits 2 to 5, at -22, -44, -66 and -88 pixels, each further behind. As
        // children of the check, they scale and turn with it.
        var others = Enumerable.Range(1, MostVisits - 1).Select(i =>
        {
            var other = Show(drawing, check, -i);
            other.Name = $"Visit {i + 1}";
            other.Transform.LocalPosition = new Vector3(i * CheckSpacing, 0, 0) / Artwork.PixelsPerUnit;
            other.IsActive = false;
            return other;
        }).ToArray();

        var states = new AnimatorData();
        for (var count = 1; count <= MostVisits; count++)
        {
            var clip = new ClipDraft(mark)
                .Scale(check, (0, count == 1 ? 0.5f : 0.85f), (100, 1.22f), (170, 0.96f), (230, 1))
                .Turn(check, (0, 12), (130, -4), (230, 0));
            var shaking = new ClipDraft(mark).Scale(check, (0, 1))
                .Turn(check, (0, 0), (60, 18), (150, -18), (240, 12), (320, 0));
            // Index i stands for visit i + 2: at count 3, indices 0 and 1 are on, 2 and 3 off.
            // Both clips key all four, so a state shows the right number whichever state came
            // before.
            foreach (var (i, other) in others.Index())
            {
                clip.Set(other, o => o.IsActive, (0, i + 2 <= count));
                shaking.Set(other, o => o.IsActive, (0, i + 2 <= count));
            }
            states.AddState(DestinationQueueUISystem.StateOf(count), clip.Finish());
            states.AddState(DestinationQueueUISystem.FullStateOf(count), shaking.Finish());
        }
        // Shrinks to nothing at 85% of DoneSeconds, given in milliseconds: 0.4 seconds would end
        // at 340. The marks of the other visits need no scale keys, since they shrink with their
        // parent.
        states.AddState(
            DestinationQueueUISystem.DoneState,
            new ClipDraft(mark).Scale(check, (0, 1), (50, 1.15f), (DestinationQueueUISystem.DoneSeconds * 850, 0))
                .Finish());
        mark.AddComponent<Animator>().Data = bundle.Add($"{mark.Name}_clips", states);
        mark.AddComponent<AnimatorComponentView>();
        bundle.Add(mark.Name, mark);
    }

    /// <summary>Adds a number on a "mark-pill". Only the first one is visible.</summary>
    public static SceneObject AddNumber(SceneObject pill, int count)
    {
        var number = SceneObject.Draft($"{count}", pill);
        number.IsActive = count == 1;
        var label = number.AddComponent<WorldLabel>();
        (TextStyle.Count with { Size = 20 }).ApplyTo(label.Block, 1 / Artwork.PixelsPerUnit);
        (label.Text, label.Size, label.SortingOrder) = ($"{count}", new Vector2(30) / Artwork.PixelsPerUnit, 2);
        return number;
    }

    /// <summary>Lock that rattles but does not open.</summary>
    private void AddLock()
    {
        var mark = Mark(StationStatusNotificationSystem.LockedAsset);
        var padlock = Show("mark-locked", mark, 0);
        padlock.AddComponent<LeavesAfterimage>().m_Picture = padlock.GetComponent<SpriteRenderer>()!;
        // Keeps clear of the lock on the cover of a table.
        padlock.Transform.LocalPosition = new Vector3(0, 50, 0) / Artwork.PixelsPerUnit;
        // The rattle, with shrinking angles, is over at 570 ms, before the lock swells once more
        // from 780 and vanishes. Ending at scale 0 hides it without deactivating anything.
        var clip = new ClipDraft(mark)
            .Scale(padlock, (0, 0.4f), (110, 1.35f), (200, 1.2f), (780, 1.2f), (840, 1.3f), (960, 0))
            .Turn(padlock, (0, 0), (150, 0), (220, 14), (310, -14), (400, 10), (490, -6), (570, 0));
        mark.AddComponent<Animator>().Data =
            bundle.Add($"{mark.Name}_clips", new AnimatorData().AddState("locked", clip.Finish()));
        bundle.Add(mark.Name, mark);
    }

    /// <summary>Refusal that shakes like a head.</summary>
    private void AddRefusal()
    {
        // Cut down to whole frames, so that the clip does not outlast the system's Seconds: 1.25
        // seconds would give 37 frames.
        const int frames = (int)(StationStatusNotificationSystem.Seconds * FramesPerSecond);
        var mark = SceneObject.Draft(StationStatusNotificationSystem.DeniedAsset);
        // Covers the check mark of the same visit, which is just leaving.
        var picture = mark.AddComponent<MeshRenderer>();
        (picture.SortingLayer, picture.SortingOrder) = (s_Layer, 1);
        mark.AddComponent<FlashAnimRenderer>().Data = new FrameClips(art, FramesPerSecond)
            .Add(StationStatusNotificationSystem.DeniedLabel, frames, frame =>
            {
                // One frame ahead, so that a frame with a share of 0 is already partly grown
                // instead of invisible.
                var share = frame.Share + 1f / frames;
                // Five swings would fit in the whole clip, but the damping reaches 0 at a share of
                // 0.625, so about three are seen before the refusal stands still. At a share of
                // 0.05 the offset is 12 * 1 * 0.92, about 11.
                var shake = 12 * MathF.Sin(share * 5 * MathF.Tau) * Math.Max(1 - share * 1.6f, 0);
                frame.Show("mark-denied", new Vector2(shake, 0), scale: new Vector2(1.2f * Swell(share)));
            })
            .AddTo(bundle, $"{mark.Name}_frames");
        mark.AddComponent<FlashAnimController>();
        bundle.Add(mark.Name, mark);
    }

    private void AddBanner(string name, string icon, Tone tone)
    {
        var banner = Pane.Template(name, kit, 640, 76);
        var all = banner.Layer("All");
        all.Object.AddComponent<CanvasGroup>();
        all.Part("Plate", new Rect(40, 40, 600, 0)).Title("", tone, 560);
        var sign = all.Picture(icon, 36, 36, 1.4f).SceneObject;
        // Has to come after the last part is added, since it reaches only elements that exist by
        // now. Taps then pass through the banner to what lies beneath.
        foreach (var element in banner.Object.FindAllBelow<CanvasElement>(withInactive: true))
            element.TakesRays = false;

        // Fully shown from 260 to 2560 ms and faded out by 2700. The icon turns only once the
        // banner has nearly settled.
        var clip = new ClipDraft(banner.Object)
            .Scale(all.Object, (0, 0.8f), (160, 1.04f), (260, 1), (2560, 1), (2700, 0.85f))
            .Fade(all.Object, (0, 0), (100, 1), (2560, 1), (2700, 0))
            .Turn(sign, (0, 0), (200, 0), (280, 12), (380, -12), (480, 8), (580, 0));
        banner.Object.AddComponent<Animator>().Data =
            bundle.Add($"{name}_clips", new AnimatorData().AddState("show", clip.Finish()));
        bundle.Add(name, banner.Object);
    }
}
