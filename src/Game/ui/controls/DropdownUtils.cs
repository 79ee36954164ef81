using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills dropdowns with options.</summary>
public static class DropdownUtils
{
    /// <param name="optionNumbers">Must not be empty.</param>
    /// <param name="minSelectedIndex">Lowest index that may be selected.</param>
    /// <param name="optionNumber0Text">Text for 0.</param>
    /// <returns>The selected number.</returns>
    public static int PopulateOptions(
        List<int> optionNumbers, int selectedOptionNumber, Dropdown dropdown, int minSelectedIndex,
        string optionNumber0Text)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(optionNumbers.Select(number => number == 0 ? optionNumber0Text : $"{number}"));
        var index = Math.Max(0, optionNumbers.IndexOf(selectedOptionNumber));
        if (minSelectedIndex < optionNumbers.Count)
            index = Math.Max(index, minSelectedIndex);
        dropdown.Index = index;
        return optionNumbers[index];
    }

    /// <summary>Uses <c>ToString</c> of each object as its text.</summary>
    /// <param name="selectedIndex">An invalid index selects nothing.</param>
    /// <param name="listenerToDisable">Disabled while the selection is set.</param>
    public static void PopulateOptionsFromObjects(
        object?[]? options, int selectedIndex, Dropdown optionsDropdown, Component? listenerToDisable)
    {
        options ??= [];
        optionsDropdown.ClearOptions();
        optionsDropdown.AddOptions(options.Select(static (option, i) => option?.ToString() ?? $"{i}"));
        if (selectedIndex < 0 || selectedIndex >= options.Length)
            return;
        var wasEnabled = listenerToDisable != null && listenerToDisable.IsEnabled;
        if (wasEnabled)
            listenerToDisable!.IsEnabled = false;
        optionsDropdown.Index = selectedIndex;
        if (wasEnabled)
            listenerToDisable!.IsEnabled = true;
    }

    public static void CloseDropdown(Dropdown dropdown) => dropdown.Close();
}
