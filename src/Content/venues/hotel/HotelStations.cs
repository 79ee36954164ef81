/*
 * Draws the hotel's pillow chests and robe stands, each with one picture at rest and another that
 * bounces while working. The methods return functions, so nothing is drawn until one is called
 * with the artwork.
 */
using static Marrowick.Content.StationClips;

namespace Marrowick.Content;

/// <summary>Work animations of the hotel's stations.</summary>
internal static class HotelStations
{
    private const int DispensingFrames = 22;

    /// <summary>One for each level of the pillows.</summary>
    public static readonly Func<Artwork, FrameClips>[] PillowChests = [PillowChest(1), PillowChest(2), PillowChest(3)];

    /// <summary>
    /// Only a share of exactly 0 shows the idle picture.
    /// </summary>
    public static Func<Artwork, FrameClips> Robes(string colour) => art => Make(art, DispensingFrames, (frame, share) =>
        frame.Show($"st-robes-{colour}-{(share == 0 ? "idle" : "work")}", scale: Bounce(share)), glows: false);

    private static Func<Artwork, FrameClips> PillowChest(int level) => art => Make(art, DispensingFrames, (frame, share) =>
        frame.Show($"st-pillows-{level}-{(share == 0 ? "idle" : "work")}", scale: Bounce(share)), glows: false);
}
