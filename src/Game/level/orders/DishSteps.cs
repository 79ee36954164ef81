using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows over an ordered dish what to fetch first, and where to take it then.</summary>
[FrameOrder(2)]
public sealed class DishSteps : Component
{
    /// <summary>Size of each picture in units.</summary>
    private const float PictureSize = 0.34f;

    [Authored] internal SceneObject m_Dish = null!;

    /// <summary>Orders are above the tip of their bubble, served dishes below.</summary>
    [Authored] internal Transform m_Tip = null!;

    [Authored] internal SceneObject m_Steps = null!;
    [Authored] internal SpriteRenderer m_First = null!;
    [Authored] internal SpriteRenderer m_Then = null!;

    private Supply? m_Shown;
    private bool m_HasSteps;

    protected override void LateFrame()
    {
        var order = GameEntityLink.GetLinkedEntity(m_Dish);
        var supply = order is { hasSupply: true, hasRequest: true, request.requestState: RequestState.Pending }
            ? order.supply.config
            : null;
        if (supply is not null && supply != m_Shown)
            Fill(supply);
        var slot = m_Dish.Parent!.Transform;
        var isShown = supply is not null && m_HasSteps && m_Dish.IsActive && slot.LocalScale.X > 0
            && slot.Position.Y > m_Tip.Position.Y;
        if (m_Steps.IsActive != isShown)
            m_Steps.IsActive = isShown;
    }

    private static void Show(SpriteRenderer place, Sprite? picture)
    {
        place.Sprite = picture;
        if (picture == null)
            return;
        var scale = PictureSize / Math.Max(picture.Size.X, picture.Size.Y);
        place.Transform.LocalScale = new Vector3(scale, scale, 1);
        // Their origins are at different points.
        var middle = (picture.Area.Size / 2 - picture.Pivot) / picture.PixelsPerUnit * scale;
        place.Transform.LocalPosition = new Vector3(-middle, 0);
    }

    private void Fill(Supply supply)
    {
        m_Shown = supply;
        m_HasSteps = false;
        if (SupplySteps.Find(supply) is not var (ingredient, station))
            return;
        m_HasSteps = true;
        Show(m_First, SupplySteps.GetPicture(ingredient));
        SupplySteps.LoadPicture(station, picture =>
        {
            if (m_Shown == supply && m_Then != null)
                Show(m_Then, picture);
        });
    }
}
