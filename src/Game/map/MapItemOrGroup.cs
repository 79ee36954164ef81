/*
 * Refers to a place alone or to a design with its place; ids are 0 where there is none.
 */
namespace Marrowick.Game;

/// <summary>Place in town, or one of its designs.</summary>
public readonly struct MapItemOrGroup
{
    public readonly MapItemGroup? group;
    public readonly MapItem? item;

    public MapItemOrGroup(MapItemGroup? group) => this.group = group;

    public MapItemOrGroup(MapItem? item)
    {
        group = item?.mapItemGroup;
        // A design without a place is dropped, so an item implies a group.
        this.item = group is null ? null : item;
    }

    public int GroupId => group?.id ?? 0;

    public int ItemId => item?.id ?? 0;

    public bool IsDefined => group is not null;
}
