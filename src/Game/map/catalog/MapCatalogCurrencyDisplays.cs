using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the player's balance of the currencies that the listed designs cost.</summary>
public sealed class MapCatalogCurrencyDisplays : Component
{
    /// <summary>Limits the number of currencies shown.</summary>
    [Authored] internal ItemQuantityHudDisplay[] m_Displays = [];

    /// <summary>Shows the most common currencies among the category's prices.</summary>
    /// <param name="category">Null for none.</param>
    public void DisplayCurrenciesForMapCategory(MapCategory? category) => SetDisplayedCurrencies(
    [
        .. (category?.mapItems ?? [])
            .Where(static item => item.mapItemGroup is not null)
            .SelectMany(static item => MapManager.GetCurrentCostOfMapItem(item.mapItemGroup!.id, item.id))
            .GroupBy(static line => new DisplayCurrency(line.type, line.refId))
            .OrderByDescending(static lines => lines.Count())
            .Take(m_Displays.Length)
            .Select(static lines => lines.Key)
            .OrderBy(static currency => currency.type).ThenBy(static currency => currency.refId),
    ]);

    /// <summary>Arranges the currencies side by side, starting at the position of the first.</summary>
    public void SetDisplayedCurrencies(DisplayCurrency[] currencies)
    {
        float? left = null;
        foreach (var (i, display) in m_Displays.Index())
        {
            var root = display.RootTransform;
            if (root == null)
                continue;
            root.SceneObject.IsActive = i < currencies.Length;
            if (i >= currencies.Length)
                continue;
            display.Populate(currencies[i].type, currencies[i].refId);
            left ??= root.LocalPosition.X;
            root.LocalPosition = root.LocalPosition with { X = left.Value };
            var bounds = display.GetBoundsRect();
            left += bounds == null ? 0 : bounds.Size.X;
        }
    }

    public readonly record struct DisplayCurrency(AwardableItemType type, int refId);
}
