using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Helpers for the pages of the cheats.</summary>
internal static class CheatsMenu
{
    /// <summary>Behaviour of the menu, whose fields hold some controls of each page.</summary>
    public static CheatsView ViewOf(ToolPage page)
    {
        var screen = page.ToolScreen;
        var known = screen.SceneObject.GetComponent<CheatsView>();
        if (known != null)
            return known;
        var view = screen.SceneObject.AddComponent<CheatsView>();
        screen.Closing.Calls(view, static v => v.OnCloseButton);
        return view;
    }

    /// <summary>Adds an amount with a button beside it, as children of the component that uses them.</summary>
    public static (T Behaviour, Button Add) Award<T>(ToolPage page, string name) where T : Component, new()
    {
        const float width = 180, widthOfButton = 260, gap = 14;
        var place = page.Place(name, width + gap + widthOfButton);
        place.Input("0", new Rect(0, 0, width, 56), InputContent.Integer);
        return (
            place.Object.AddComponent<T>(),
            place.CreamButton("Add (idle)", new Rect(width + gap, 0, widthOfButton, 52)));
    }
}
