/*
 * Tells observers which map item is selected, for the currency shown with that item.
 */
namespace Marrowick.Game;

public sealed class MapItemShownCurrencyEvent(MapItem selectedItem) : GameEvent<MapItemShownCurrencyEvent>
{
    public readonly MapItem selectedItem = selectedItem;

    public static void Post(MapItem selectedItem) => new MapItemShownCurrencyEvent(selectedItem).PostInternal(EVENT_ID);
}
