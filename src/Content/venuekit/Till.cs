using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Number on one plate for each digit, as on an old cash register.</summary>
/// <param name="bundle">Bundle of the venue, for the animated digit.</param>
internal sealed class Till(Artwork art, BundleDraft bundle)
{
    private const int Digits = 5, Thousands = Digits - 3;

    /// <summary>Room for the separator of thousands.</summary>
    private const float Gap = 8;

    private const string Rest = "Rest";

    public VenueDigitSpineScheduler Add(Pane line)
    {
        var plate = new SkeletonDraft { UsualMix = 0 }
            .Bone("plate", "").Slot("plate", "plate", art.SpriteOf("till-digit"));
        plate.Loop(Rest, 1000).Squash("plate", (0, Vector2.One));
        var figure = bundle.Add("till_digit", plate.Finish());
        var till = line.Object.AddComponent<VenueDigitSpineScheduler>();
        till.m_DigitSpineAnimators = [.. Enumerable.Range(0, Digits).Select(i => AddDigit(line, figure, Digits - 1 - i))];
        var afterThousands = Thousands * WidthOfDigit(line) + Gap / 2;
        till.m_DigitSpineAnimators[3].m_Separator =
            line.Label("", TextStyle.Number with { Size = 36 }, new Rect(afterThousands - 10, 2, 20, line.Size.Y));
        // Digits change at once: while coins arrive, they would hardly ever be readable.
        till.m_Scheduler.Config.idleAnimationName = Rest;
        return till;
    }

    private static float WidthOfDigit(Pane line) => (line.Size.X - Gap) / Digits;

    private static DigitSpineAnimator AddDigit(Pane line, SkeletonData figure, int place)
    {
        var width = WidthOfDigit(line);
        var x = place * width + (place < Thousands ? 0 : Gap);
        var digit = line.Part($"Digit {place + 1}", new Rect(x, 0, width, line.Size.Y));
        var plate = digit.Point("Plate", width / 2, line.Size.Y / 2).Object.AddComponent<SkeletonGraphic>();
        (plate.Data, plate.StartingAnimation, plate.TakesRays) = (figure, Rest, false);
        var animator = digit.Object.AddComponent<DigitSpineAnimator>();
        animator.m_SkeletonAnimation = plate;
        animator.m_Text = digit.Label("0", TextStyle.Number with { Size = 42 });
        return animator;
    }
}
