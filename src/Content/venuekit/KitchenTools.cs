using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts shared by venues in which the player cooks: parts of dishes, and the bin.</summary>
internal sealed class KitchenTools(BundleDraft bundle, Artwork art)
{
    public void Add()
    {
        AddSticker(AssetInBundle.kSupplyIngredientSticker.name!);
        AddBin("Trashcan");
    }

    /// <summary>
    /// The picture is an entity of its own, so that the root keeps the asset by which it is returned to its pool.
    /// </summary>
    private void AddSticker(string name)
    {
        var root = SceneObject.Draft(name);
        var picture = SceneObject.Draft("Picture", root);
        picture.AddComponent<SpriteComponentView>().m_Component.renderer = picture.AddComponent<SpriteRenderer>();
        root.AddComponent<NodeComponentView>().m_Children = [picture];
        bundle.Add(name, root);
    }

    private void AddBin(string name)
    {
        const float size = 84;
        var root = Pane.InWorld(name, art, new Vector2(size), SortingLayer.Named("World UI Overlay"));
        root.Object.AddComponent<UIRaycaster>();
        var widget = root.Object.AddComponent<Widget>();
        widget.m_Button = root.RoundButton(Tone.Coral, "icon-bin", size / 2, size / 2);
        bundle.Add(name, root.Object);
    }
}
