using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills dropdowns.</summary>
public static class DropdownUtils
{
    /// <param name="optionNumbers">At least one.</param>
    /// <param name="minSelectedIndex">No option before it is chosen.</param>
    /// <param name="optionNumber0Text">What 0 is called.</param>
    /// <returns>The number that is chosen.</returns>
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

    /// <summary>Each option is called as its object tells.</summary>
    /// <param name="selectedIndex">One that does not exist chooses nothing.</param>
    /// <param name="listenerToDisable">Switched off while the choice is set.</param>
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
