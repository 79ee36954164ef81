using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Animations of pay that drops onto a table piece by piece. Positions are pixels from the bottom centre of the heap, y
/// down.
/// </summary>
internal static class LootHeaps
{
    private const int Frames = 22;
    private const float CoinHeight = 6;
    private const float Fall = 46;

    /// <summary>Duration of the fall of one piece, as a share of the clip.</summary>
    private const float FallShare = 0.45f;

    private static readonly Piece[] s_Change = [.. Stack(-30, 4, 1), .. Stack(31, 5, 2)];

    /// <summary>Pieces from back to front. Guests always pay coins too, so some lie beside hearts and tokens.</summary>
    private static readonly (string Label, Piece[] Pieces)[] s_Heaps =
    [
        ("coin1", [.. Stack(-13, -3, 4), .. Stack(17, 3, 2), .. Stack(-6, 11, 1)]),
        ("coin2", [.. Stack(1, -7, 6), .. Stack(-25, 2, 4), .. Stack(26, 3, 3), .. Stack(2, 11, 2)]),
        ("coin3",
        [
            .. Stack(3, -11, 8), .. Stack(-22, -5, 6), .. Stack(28, -3, 5), .. Stack(-32, 8, 2), .. Stack(-2, 7, 4),
            .. Stack(25, 12, 1),
        ]),
        ("heart1", [.. s_Change, Heart(0, -12, 1.25f, -6)]),
        ("heart2", [.. s_Change, Heart(-21, -14, 1, -22), Heart(22, -14, 1, 22), Heart(0, -19, 1.35f, 0)]),
        ("heart3",
        [
            .. s_Change, Heart(0, -48, 1.1f, 4), Heart(-21, -32, 1, -18), Heart(22, -32, 1, 18),
            Heart(-30, -10, 0.95f, -26), Heart(31, -10, 0.95f, 26), Heart(0, -13, 1.35f, 0),
        ]),
        ("customersserved1", [.. s_Change, Token(0, -15, -6)]),
        ("customersserved2", [.. s_Change, Token(17, -20, 12), Token(-14, -13, -10)]),
        // Loot of the regatta.
        ("cookie1", [.. s_Change, new("loot-pennant", new(2, -20), 1.15f, -4)]),
        // Loot of the supper club.
        ("dubloon1", [.. s_Change, new("loot-spoon", new(2, -20), 1, -4)]),
    ];

    public static FrameClips Draw(Artwork art)
    {
        var clips = new FrameClips(art, Clock.FrameRate);
        foreach (var (label, pieces) in s_Heaps)
            clips.Add($"happyexit_{label}", Frames, frame => Draw(frame, pieces));
        return clips;
    }

    /// <summary>The last frame stays on screen, so all pieces must have landed by then.</summary>
    private static void Draw(FrameDraft frame, Piece[] pieces)
    {
        var time = frame.Share * Frames / (Frames - 1);
        var width = pieces.Max(piece => Math.Abs(piece.Place.X)) + 22;
        frame.Show("loot-shadow", new Vector2(3, 8), Math.Min(time * 3, 1), new Vector2(width / 40, 1));
        var order = pieces.OrderByDescending(piece => piece.Place.Y).ToList();
        foreach (var piece in pieces)
        {
            var start = (1 - FallShare) * order.IndexOf(piece) / pieces.Length;
            var share = Math.Min((time - start) / FallShare, 1);
            if (share <= 0)
                continue;
            var above = new Vector2(0, Fall * (1 - Ease.OutBounce.At(share)));
            frame.Show(
                piece.Drawing, piece.Place - above, 1, new Vector2(piece.Size * Math.Min(share * 5, 1)), piece.Angle);
        }
    }

    /// <summary>Slightly crooked stack of coins.</summary>
    private static IEnumerable<Piece> Stack(float x, float y, int coins) =>
        Enumerable.Range(0, coins)
            .Select(i => new Piece("loot-coin", new(x + 1.6f * MathF.Sin(i * 2.4f + x), y - i * CoinHeight), 1.1f, 0));

    private static Piece Heart(float x, float y, float size, float angle) => new("icon_heart", new(x, y), size, angle);

    private static Piece Token(float x, float y, float angle) => new("loot-token", new(x, y), 1.15f, angle);

    private sealed record Piece(string Drawing, Vector2 Place, float Size, float Angle);
}
