/*
 * Builds the plain bubble that the kitchen tests register as the template of a request list: one
 * layout with three slots, which limits how many dishes of an order can be open at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

internal static class TestBubble
{
    /// <summary>Adds a layout with three slots.</summary>
    public static void Furnish(SceneObject list)
    {
        var layout = SceneObject.Draft("Layout", list);
        list.AddComponent<CustomerRequestLayoutListComponentView>().m_Layouts = [layout];
        layout.AddComponent<CustomerRequestListTypeComponentView>().m_Component.listType =
            CustomerRequestListType.ActionableRequest;
        SceneObject[] slots = [.. Enumerable.Range(0, 3).Select(_ => SceneObject.Draft("Slot", layout))];
        // The animator gets the same slot objects that receive their components below.
        layout.AddComponent<CustomerRequestLayoutAnimatorComponentView>().m_Component.requestSpriteParents = slots;
        foreach (var slot in slots)
        {
            slot.AddComponent<OrderSlotInRequestListComponentView>();
            SceneObject.Draft("Dish", slot).AddComponent<SpriteComponentView>();
        }
    }
}
