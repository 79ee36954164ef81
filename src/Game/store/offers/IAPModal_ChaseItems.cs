/*
 * Distributes the contents of a package over two groups of displays, one sized by the number of
 * items whose type is in m_ChaseItemTypes and one by the number of the rest. Created collects the
 * authored layouts into two tables ordered by count. PopulateItems picks one layout from each,
 * lets its displays claim preferred items and hands what remains to the displays left over. Loads
 * are counted in m_NumItemsLoading of IAPModal.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the most wanted items separately.</summary>
public sealed class IAPModal_ChaseItems : IAPModal
{
    private const string IconTag = "nonstore";

    [Authored] internal List<AwardableItemType> m_ChaseItemTypes = [];

    /// <summary>Layouts for one most wanted item, for two, and so on.</summary>
    [Authored] internal SceneObject[] m_1Chase_Items = [];
    [Authored] internal SceneObject[] m_2Chase_Items = [];
    [Authored] internal SceneObject[] m_3Chase_Items = [];
    [Authored] internal SceneObject[] m_4Chase_Items = [];
    [Authored] internal SceneObject[] m_5Chase_Items = [];
    [Authored] internal SceneObject[] m_6Chase_Items = [];

    /// <summary>Layouts for the other items.</summary>
    [Authored] internal SceneObject[] m_1Misc_Items = [];
    [Authored] internal SceneObject[] m_2Misc_Items = [];
    [Authored] internal SceneObject[] m_3Misc_Items = [];
    [Authored] internal SceneObject[] m_4Misc_Items = [];
    [Authored] internal SceneObject[] m_5Misc_Items = [];
    [Authored] internal SceneObject[] m_6Misc_Items = [];
    [Authored] internal SceneObject[] m_7Misc_Items = [];
    [Authored] internal SceneObject[] m_8Misc_Items = [];
    [Authored] internal SceneObject[] m_9Misc_Items = [];

    private SceneObject[][] m_ChaseItemNodes = [];
    private SceneObject[][] m_MiscItemNodes = [];

    protected override void Created()
    {
        // Index 0 holds the layout for one item. This must run before PopulateItems: with an empty
        // table, Math.Clamp in Choose gets a maximum below its minimum and throws.
        m_ChaseItemNodes =
            [m_1Chase_Items, m_2Chase_Items, m_3Chase_Items, m_4Chase_Items, m_5Chase_Items, m_6Chase_Items];
        m_MiscItemNodes =
        [
            m_1Misc_Items, m_2Misc_Items, m_3Misc_Items, m_4Misc_Items, m_5Misc_Items, m_6Misc_Items, m_7Misc_Items,
            m_8Misc_Items, m_9Misc_Items,
        ];
    }

    protected override void PopulateItems()
    {
        foreach (var node in m_ChaseItemNodes.Concat(m_MiscItemNodes).SelectMany(static nodes => nodes))
            SceneNodeView.SetActive(node, false);
        if (Package is not { } package)
            return;
        var contents = package.GetContents(expandLootTable: true);
        // Counted before any item is handed out, because contents shrinks during that.
        var chased = contents.Count(item => m_ChaseItemTypes.Contains(item.type));
        // Choose caps a count at the length of its table: 8 chased and 3 other items get the
        // layouts for six and for three. Chase nodes come first, so their free displays are also
        // first to receive remaining items.
        SceneObject[] nodes =
            [.. Choose(m_ChaseItemNodes, chased), .. Choose(m_MiscItemNodes, contents.Count - chased)];
        var free = new List<ItemDisplay>();
        foreach (var display in nodes.Select(static node => node.GetComponent<ItemDisplay>()))
        {
            if (display == null)
                continue;
            // Raised before the call, because the picture may load within it, and lowered again
            // below if the display claims no item.
            m_NumItemsLoading++;
            if (display.AddPreferredContentIfPossible(package, IconTag, contents, ItemDonePopulating, out _))
                continue;
            m_NumItemsLoading--;
            free.Add(display);
        }
        // Take reads the count once, before the loop removes items. With 3 items and 5 free
        // displays the loop runs 3 times, so contents[0] exists in each pass.
        foreach (var display in free.Take(contents.Count))
        {
            m_NumItemsLoading++;
            display.AddContent(package, IconTag, contents[0], ItemDonePopulating, out _);
            contents.RemoveAt(0);
        }
    }

    /// <summary>Returns the layout for a count. The first one is also used for 0.</summary>
    private static SceneObject[] Choose(SceneObject[][] groups, int count) =>
        groups[Math.Clamp(count, 1, groups.Length) - 1];
}
