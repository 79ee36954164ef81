/*
 * Matches the model name against lists of known models to decide which edge layout screens need.
 * DeviceLocalPositioner and DeviceRectOffsetter call GetCategory when they apply their maps, while
 * DeviceInfo offers the result of GetModels and passes the picked name to SetModel. The name is
 * held in Choice, so a pick affects later lookups but does not by itself move anything already
 * placed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Determines the device category from the model name.</summary>
public static class DeviceUtils
{
    /// <summary>
    /// Searched in order, so a model that matched both groups would get the first category.
    /// </summary>
    private static readonly ModelMap[] s_ModelMaps =
    [
        new(DeviceCategory.iPhoneX,
        [
            "iPhone10,3", "iPhone10,6", "iPhone11,2", "iPhone11,4", "iPhone11,6", "iPhone11,8",
            "iPhone12,1", "iPhone12,3", "iPhone12,5", "iPhone12,1", "iPhone12,3", "iPhone12,5", "iPhone12,8",
            "iPhone13,1", "iPhone13,2", "iPhone13,3", "iPhone13,4",
            "iPhone14,2", "iPhone14,3", "iPhone14,4", "iPhone14,5", "iPhone14,6", "iPhone14,7", "iPhone14,8",
            "iPhone15,2", "iPhone15,3", "iPhone15,4", "iPhone15,5", "iPhone16,1", "iPhone16,2",
            "iPhone17,1", "iPhone17,2", "iPhone17,3", "iPhone17,4", "iPhone17,5",
        ]),
        new(DeviceCategory.AndroidInset,
        [
            "Google Pixel 3 XL", "Pixel 3 XL", "HUAWEI Enjoy 9", "HUAWEI JKM-AL00", "HUAWEI JKM-LX",
            "HUAWEI JKM-TL00", "Enjoy 9", "JKM-AL00", "JKM-LX", "JKM-TL00", "HUAWEI P30", "P30", "HUAWEI ELE-AL",
            "HUAWEI ELE-L", "ELE-AL", "ELE-L", "HUAWEI MAR-LX", "MAR-LX", "HUAWEI VOG-AL", "HUAWEI VOG-L",
            "HUAWEI VOG-TL", "VOG-AL", "VOG-L", "VOG-TL", "samsung SM-G97", "SM-G97", "samsung Galaxy S10",
            "Galaxy S10", "samsung G97", "G97",
        ]),
    ];

    /// <summary>
    /// Reads the real model only while none is stored, then stores it. After SetModel(""), the next
    /// call therefore returns the real model again.
    /// </summary>
    public static string GetModel()
    {
        var chosen = GameState.Of<Choice>();
        if (chosen.Model.Length == 0)
            chosen.Model = Runtime.Facts.Model;
        return chosen.Model;
    }

    /// <param name="model">Empty for the real model.</param>
    public static void SetModel(string model) => GameState.Of<Choice>().Model = model;

    /// <summary>
    /// Returns false, with Other, for an empty or unlisted model.
    /// </summary>
    public static bool TryGetCategory(out DeviceCategory category)
    {
        var model = GetModel();
        // An empty prefix would match every model.
        var map = model.Length == 0
            ? null
            : Array.Find(s_ModelMaps, m => StringUtils.StartsWithIgnoringCaseAndSpaces(m.ModelPrefixes, model));
        category = map?.Category ?? DeviceCategory.Other;
        return map is not null;
    }

    /// <summary>
    /// Unmatched devices get Other, so a map entry for Other applies to them.
    /// </summary>
    public static DeviceCategory GetCategory() => TryGetCategory(out var category) ? category : DeviceCategory.Other;

    /// <summary>
    /// Shows the chosen model, but the size and safe area of the actual display, even during a
    /// preview.
    /// </summary>
    public static string GetInfo()
    {
        var ((width, height), area) = (Runtime.Display.Size, Runtime.Display.SafeArea);
        return $"Device Model: \"{GetModel()}\"\n"
            + $"Screen Resolution: {width} x {height}\n"
            + $"Screen Safe Area: (x:{area.X}, y:{area.Y}, width:{area.Width}, height:{area.Height})";
    }

    /// <summary>Returns all models that developers can select.</summary>
    public static List<string> GetModels() =>
        [.. s_ModelMaps.SelectMany(static map => map.ModelPrefixes).Append("").Append("Unknown").Order()];

    private sealed record ModelMap(DeviceCategory Category, string[] ModelPrefixes);

    private sealed class Choice
    {
        public string Model = "";
    }
}
