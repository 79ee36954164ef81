/*
 * Separates request lists that are for show from those that can be acted on; VisualRequest is the
 * zero value.
 */
namespace Marrowick.Game;

public enum CustomerRequestListType
{
    VisualRequest,
    ActionableRequest,
}
