using System.Numerics;
using static Marrowick.Content.StationClips;

namespace Marrowick.Content;

/// <summary>Work animations of the diner's stations.</summary>
internal static class DinerStations
{
    private const int DispensingFrames = 22;
    private const int ToastingFrames = 45;
    private const int DiscardingFrames = 15;

    /// <summary>One for each level.</summary>
    public static readonly Func<Artwork, FrameClips>[] Griddles =
    [
        static art => Griddle(art, "st-griddle-1", 1, pan: 19, 0),
        static art => Griddle(art, "st-griddle-2", 1, pan: 28, -24, 24),
        static art => Griddle(art, "st-griddle-3", 0.84f, pan: 31, -46, 0, 46),
    ];

    /// <summary>One for each level of the coffee, which stands on the machine.</summary>
    public static readonly Func<Artwork, FrameClips>[] CoffeeMachines =
        [static art => CoffeeMachine(art), static art => CoffeeMachine(art, "coffee_2"), static art => CoffeeMachine(art, "coffee_3")];

    /// <param name="better">Drawing of the upgraded coffee.</param>
    public static FrameClips CoffeeMachine(Artwork art, string? better = null) => Make(art, DispensingFrames, (frame, share) =>
    {
        if (better is null)
        {
            frame.Show(share == 0 ? "st-coffee-1-idle" : "st-coffee-1-work", scale: Bounce(share));
        }
        else if (share == 0)
        {
            frame.Show(better, new Vector2(0, -103), scale: new Vector2(0.46f)).Show("st-coffee-1-body");
        }
        else
        {
            frame.Show("st-coffee-1-work", scale: Bounce(share))
                .Show(better, new Vector2(0, -27), scale: new Vector2(0.36f));
        }
        Steam(frame, new Vector2(-7, -88), share);
        Steam(frame, new Vector2(8, -90), Part(share, 0.25f, 1));
    }, hotSpot: new(0, -92));

    /// <summary>One for each level of the lemonade. A glass in front shows what guests order.</summary>
    public static readonly Func<Artwork, FrameClips>[] LemonadeDispensers =
    [
        static art => LemonadeDispenser(art, "lemonade"),
        static art => LemonadeDispenser(art, "lemonade_2"),
        static art => LemonadeDispenser(art, "lemonade_3"),
    ];

    private static FrameClips LemonadeDispenser(Artwork art, string glass) => Make(art, DispensingFrames, (frame, share) =>
    {
        frame.Show(share == 0 ? "st-lemonade-1-idle" : "st-lemonade-1-work", scale: Bounce(share));
        Bubble(frame, new Vector2(-8, -48), Part(share, 0, 0.7f));
        Bubble(frame, new Vector2(8, -46), Part(share, 0.3f, 1));
        frame.Show(glass, new Vector2(26, -14), scale: 0.42f * Bounce(share));
    });

    /// <summary>One for each level of the bun.</summary>
    public static readonly Func<Artwork, FrameClips>[] BunBaskets =
    [
        static art => BunBasket(art, "st-bun-1-bun", 1, 0),
        static art => BunBasket(art, "bun_2", 0.42f, -13),
        static art => BunBasket(art, "bun_3", 0.42f, -13),
    ];

    /// <summary>The buns hop one after the other, the top one highest.</summary>
    /// <param name="lift">Distance of the drawing's origin from that of the plain bun.</param>
    private static FrameClips BunBasket(Artwork art, string bun, float size, float lift) =>
        Make(art, DispensingFrames, (frame, share) =>
        {
            var high = Arch(Part(share, 0, 0.65f));
            var scale = new Vector2(size);
            frame.Show(bun, new Vector2(8 * high, lift - 44 - 42 * high), scale: scale, angle: 24 * high)
                .Show(bun, new Vector2(-17, lift - 30 - 12 * Arch(Part(share, 0.05f, 0.45f))), scale: scale, angle: -5)
                .Show(bun, new Vector2(17, lift - 30 - 10 * Arch(Part(share, 0.15f, 0.55f))), scale: scale, angle: 5)
                .Show("st-bun-1-basket", scale: Bounce(share));
            Steam(frame, new Vector2(-22, -58), share);
        }, hotSpot: new(0, -62));

    /// <summary>One for each level of the pie.</summary>
    public static readonly Func<Artwork, FrameClips>[] PieStands =
    [
        static art => PieStand(art, "berry_pie"),
        static art => PieStand(art, "berry_pie_2"),
        static art => PieStand(art, "berry_pie_3"),
    ];

    private static FrameClips PieStand(Artwork art, string pie) => Make(art, DispensingFrames, (frame, share) =>
    {
        var lifted = MathF.Sqrt(Arch(share));
        frame.Show("st-pie-1-stand", scale: Bounce(share))
            .Show(pie, new Vector2(0, -43), scale: 0.5f * Bounce(share));
        Steam(frame, new Vector2(-20, -56), share);
        frame.Show("st-pie-1-dome", new Vector2(14 * lifted, -24 - 40 * lifted), angle: 20 * lifted);
    });

    /// <summary>The bun lands, is flipped half way through, and ends toasted.</summary>
    /// <param name="size">Scale of the whole, to fit the counter.</param>
    /// <param name="pan">Distance of the spatula to the right.</param>
    /// <param name="fires">Positions of the flames.</param>
    private static FrameClips Griddle(Artwork art, string body, float size, float pan, params float[] fires) =>
        Make(art, ToastingFrames, (frame, share) =>
        {
            var flip = Part(share, 0.42f, 0.68f);
            var spatula = new Vector2(pan + 12 * MathF.Sqrt(Arch(share)), -48 * size - 14 * Arch(flip));
            frame.Show(body, scale: size * Bounce(Part(share, 0.05f, 0.4f)) * Bounce(Part(share, 0.68f, 1)))
                .Show("st-griddle-1-spatula", spatula, angle: -64 + 40 * Arch(flip));
            if (share == 0)
                return;
            foreach (var fire in fires)
                frame.Show("st-griddle-1-fire", size * new Vector2(fire, -13),
                    scale: size * new Vector2(1, 1 + 0.18f * Wave(share * 7 + fire)));
            Steam(frame, new Vector2(-24, -60), share * 2 % 1);
            Steam(frame, new Vector2(18, -66), Part(share, 0.5f, 1));
            var bun = new Vector2(0.46f, 0.16f + 0.3f * Math.Abs(MathF.Cos(MathF.PI * flip)));
            frame.Show(flip < 0.5f ? "bun" : "toasted_bun", new Vector2(-3, -64 - 38 * Arch(flip)),
                scale: bun * Part(share, 0.06f, 0.14f));
        }, hotSpot: new(-10, -58));

    public static FrameClips CheeseBoard(Artwork art) => Make(art, DispensingFrames, (frame, share) =>
        frame.Show(share == 0 ? "st-cheese-idle" : "st-cheese-work", scale: Bounce(share)));

    public static FrameClips Bin(Artwork art) => MakeBin(art, 1);

    /// <summary>The bin for a place to the right of where the heroine stands.</summary>
    public static FrameClips BinAtRight(Artwork art) => MakeBin(art, -1);

    /// <param name="side">1 for a lid with its hinge on the left, −1 for its mirror image.</param>
    private static FrameClips MakeBin(Artwork art, int side) => Make(art, DiscardingFrames, (frame, share) =>
    {
        var gape = Part(share, 0, 0.12f) * (1 - Part(share, 0.68f, 0.82f));
        var size = Bounce(Part(share, 0.45f, 1));
        frame.Show("st-bin-back", scale: size)
            .Show("st-bin-front", scale: size)
            .Show("st-bin-lid", new Vector2(-37 * side, -66 * size.Y), scale: new Vector2(side, 1),
                angle: -78 * side * gape);
    }, glows: false);
}
