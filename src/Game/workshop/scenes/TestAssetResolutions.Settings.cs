/*
 * Defines the choices of the test scene and derives their texts, numbers and successors from the
 * enums. Names and order are data here: the part after the prefix is shown or parsed, and the Next
 * method steps through the values in order.
 */
namespace Marrowick.Game;

/// <remarks>Settings with their order and names.</remarks>
public sealed partial class TestAssetResolutions
{
    public enum Resolution
    {
        /// <summary>
        /// The order must match the arguments that RefreshElements passes to Enable, which compares
        /// positions with these values.
        /// </summary>
        Size_1136x640,
        Size_1334x750,
        Size_1920x1080,
        Size_2436x1125,
    }

    public enum MasterScale
    {
        Percent_25,
        Percent_50,
        Percent_75,
        Percent_85,
        Percent_90,
        Percent_95,
        Percent_100,
        Percent_105,
        Percent_110,
        Percent_120,
        Percent_150,
        Percent_200,
    }

    public enum MoveMode
    {
        None,
        Square,
        Circle,
    }

    public enum RotateMode
    {
        None,
        Partial,
        Full,
    }

    public enum ScaleMode
    {
        None,
        Scale,
    }

    /// <summary>
    /// Percent_85 gives 85 and then 0.85. An undefined value has no such name to parse and leaves
    /// the size unchanged.
    /// </summary>
    public static float GetMasterScaleMultiplier(MasterScale scale) =>
        Enum.IsDefined(scale) ? PercentOf(scale) / 100f : 1;

    public static Resolution GetNextResolution(Resolution resolution) => Next(resolution, default);

    /// <summary>
    /// Names its fallback, because the default value would be Percent_25.
    /// </summary>
    public static MasterScale GetNextMasterScale(MasterScale scale) => Next(scale, MasterScale.Percent_100);

    public static MoveMode GetNextMoveMode(MoveMode mode) => Next(mode, default);

    public static RotateMode GetNextRotateMode(RotateMode mode) => Next(mode, default);

    public static ScaleMode GetNextScaleMode(ScaleMode mode) => Next(mode, default);

    public static string GetResolutionText(Resolution resolution) =>
        Enum.IsDefined(resolution) ? $"{resolution}"["Size_".Length..].Replace("x", " x ") : "? x ?";

    public static string GetMasterScaleText(MasterScale scale) =>
        Enum.IsDefined(scale) ? $"{PercentOf(scale)} %" : "? %";

    public static string GetMoveModeText(MoveMode mode) => $"{mode}";

    public static string GetRoatateModeText(RotateMode mode) => $"{mode}";

    public static string GetScaleModeText(ScaleMode mode) => $"{mode}";

    /// <summary>
    /// Needs a defined value: others print as bare numbers, and cutting off the prefix would fail.
    /// </summary>
    private static int PercentOf(MasterScale scale) => int.Parse($"{scale}"["Percent_".Length..]);

    /// <param name="otherwise">Value that follows the last one.</param>
    private static T Next<T>(T value, T otherwise) where T : struct, Enum
    {
        var all = Enum.GetValues<T>();
        var index = Array.IndexOf(all, value);
        // The last value wraps to the first, so Percent_200 is followed by Percent_25. The
        // fallback is returned for undefined values only.
        return index < 0 ? otherwise : all[(index + 1) % all.Length];
    }
}
