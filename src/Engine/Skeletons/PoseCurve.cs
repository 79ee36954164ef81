namespace Marrowick.Engine;

/// <summary>Calculates a smooth curve through key poses.</summary>
public static class PoseCurve
{
    /// <summary>Greatest deviation from an easing curve, as a fraction of the difference.</summary>
    private const float Tolerance = 0.004f;

    /// <summary>Limits subdivision, which would never end at a jump.</summary>
    private const int MostHalvings = 5;

    /// <param name="loopLength">In milliseconds; 0 for a clip that does not loop.</param>
    public static Curve Draw(IEnumerable<Pose<float>> poses, float loopLength)
    {
        var way = poses.OrderBy(pose => pose.Milliseconds).ToList();
        if (loopLength > 0)
            way = GoRound(way, loopLength);
        var keys = new List<CurveKey>();
        for (var i = 0; i < way.Count; i++)
        {
            var slope = SlopeAt(way, i);
            keys.Add(new CurveKey(way[i].Milliseconds / 1000, way[i].Value, slope, slope));
            if (i > 0 && way[i].Ease is { } ease)
                Bend(keys, ease);
        }
        if (loopLength > 0)
            Trim(keys, loopLength / 1000);
        return new Curve([.. keys]);
    }

    /// <summary>Adds the neighbouring poses of a loop that affect the slopes at its ends.</summary>
    private static List<Pose<float>> GoRound(List<Pose<float>> way, float length)
    {
        // The end of a loop is the same as its start.
        way = [.. way.DistinctBy(pose => pose.Milliseconds)];
        if (way.Count < 2)
            return way;
        var before = way[^2..].Select(pose => pose with { Milliseconds = pose.Milliseconds - length });
        var after = way[..2].Select(pose => pose with { Milliseconds = pose.Milliseconds + length });
        return [.. before, .. way, .. after];
    }

    /// <summary>Removes all but one key on each side of the loop.</summary>
    private static void Trim(List<CurveKey> keys, float length)
    {
        keys.RemoveRange(0, Math.Max(0, keys.FindLastIndex(key => key.Time <= 0)));
        var end = keys.FindIndex(key => key.Time >= length);
        if (end >= 0)
            keys.RemoveRange(end + 1, keys.Count - end - 1);
    }

    /// <summary>
    /// Returns 0 where the movement turns back, and limits other slopes so that the curve does not overshoot.
    /// </summary>
    private static float SlopeAt(List<Pose<float>> way, int place)
    {
        if (place == 0 || place == way.Count - 1)
            return 0;
        var (before, here, after) = (way[place - 1], way[place], way[place + 1]);
        var timeIn = (here.Milliseconds - before.Milliseconds) / 1000;
        var timeOut = (after.Milliseconds - here.Milliseconds) / 1000;
        var (slopeIn, slopeOut) = ((here.Value - before.Value) / timeIn, (after.Value - here.Value) / timeOut);
        if (timeIn <= 0 || timeOut <= 0 || slopeIn * slopeOut <= 0)
            return 0;
        var (weightIn, weightOut) = (2 * timeOut + timeIn, timeOut + 2 * timeIn);
        return (weightIn + weightOut) / (weightIn / slopeIn + weightOut / slopeOut);
    }

    /// <summary>Approximates the easing of the last section with as few keys as possible.</summary>
    private static void Bend(List<CurveKey> keys, Ease ease)
    {
        var (start, end) = (keys[^2], keys[^1]);
        keys.RemoveAt(keys.Count - 1);
        var (time, height) = (end.Time - start.Time, end.Value - start.Value);
        Bend(0, 1, MostHalvings);
        keys[^1] = keys[^1] with { SlopeOut = end.SlopeOut };

        void Bend(float from, float to, int halvings)
        {
            var piece = PieceOf(ease, from, to);
            if (halvings > 0 && !Fits(piece, ease))
            {
                Bend(from, (from + to) / 2, halvings - 1);
                Bend((from + to) / 2, to, halvings - 1);
                return;
            }
            var steepness = time > 0 ? height / time : 0;
            keys[^1] = keys[^1] with { SlopeOut = piece.Keys[0].SlopeOut * steepness };
            keys.Add(new CurveKey(
                start.Time + to * time, start.Value + piece.Keys[1].Value * height, piece.Keys[1].SlopeIn * steepness));
        }
    }

    private static Curve PieceOf(Ease ease, float from, float to)
    {
        const float Step = 0.001f;
        var (start, end) = (ease.At(from), ease.At(to));
        return new Curve(
            new CurveKey(from, start, 0, (ease.At(from + Step) - start) / Step),
            new CurveKey(to, end, (end - ease.At(to - Step)) / Step));
    }

    private static bool Fits(Curve piece, Ease ease)
    {
        var (from, to) = (piece.Keys[0].Time, piece.Keys[1].Time);
        for (var share = 0.25f; share < 1; share += 0.25f)
        {
            var time = float.Lerp(from, to, share);
            if (Math.Abs(piece.At(time) - ease.At(time)) > Tolerance)
                return false;
        }
        return true;
    }
}
