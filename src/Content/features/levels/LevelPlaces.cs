using System.Numerics;

namespace Marrowick.Content;

/// <summary>Positions of a chapter's levels along its street, in pixels of a 1600 by 1000 screen.</summary>
/// <param name="Guides">Positions of Nell while a level is the next one.</param>
internal sealed record LevelPlaces(Vector2[] Buttons, Vector2[] Guides)
{
    /// <summary>Positions from the first level to the last, with that of Nell beside each.</summary>
    private static readonly (Vector2 Button, Vector2 Guide)[] s_Street =
    [
        (new(150, 838), new(262, 850)), (new(356, 872), new(468, 866)), (new(572, 850), new(684, 860)),
        (new(788, 866), new(900, 868)), (new(1004, 856), new(1118, 852)), (new(1222, 822), new(1354, 912)),
        (new(1352, 696), new(1476, 770)), (new(1196, 590), new(1312, 606)), (new(968, 576), new(1084, 600)),
        (new(750, 546), new(864, 590)),
    ];

    private static Vector2 StandBehind(Vector2 button) => button - new Vector2(0, 52);

    /// <summary>Spreads the levels over the whole street; ten have the drawn positions.</summary>
    public static LevelPlaces For(int count)
    {
        var lengths = s_Street.Zip(s_Street.Skip(1), static (one, next) => RoomBetween(one.Button, next.Button)).ToArray();
        var ways = count == s_Street.Length
            ? Enumerable.Range(0, count).Select(static i => (float)i)
            : Enumerable.Range(0, count).Select(i => WayAt(lengths.Sum() * i / Math.Max(count - 1, 1), lengths));
        Vector2[] buttons = [.. ways.Select(static way => Between(way, static place => place.Button))];
        Vector2[] guides = [.. ways.Select(static way => Between(way, static place => place.Guide))];
        // Where levels are close together, Nell stands behind hers: beside it, the next level would cover her.
        return new LevelPlaces(buttons, count <= s_Street.Length ? guides : Array.ConvertAll(buttons, StandBehind));
    }

    /// <summary>
    /// Distance that counts for overlaps. Buttons with their stars are higher than wide, so a vertical stretch holds
    /// fewer.
    /// </summary>
    private static float RoomBetween(Vector2 one, Vector2 next) => ((next - one) * new Vector2(1, 0.4f)).Length();

    /// <returns>Fractional index: 2.5 is half way between the third position and the fourth.</returns>
    private static float WayAt(float distance, float[] lengths)
    {
        for (var i = 0; i < lengths.Length; i++)
        {
            if (distance <= lengths[i])
                return i + distance / lengths[i];
            distance -= lengths[i];
        }
        return lengths.Length;
    }

    private static Vector2 Between(float way, Func<(Vector2 Button, Vector2 Guide), Vector2> choose)
    {
        var before = Math.Min((int)way, s_Street.Length - 2);
        return Vector2.Lerp(choose(s_Street[before]), choose(s_Street[before + 1]), way - before);
    }
}
