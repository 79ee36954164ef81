using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows over an ordered dish what to fetch first, and then what to add or where to cook it, unless it stands ready. Equal
/// dishes share one such recipe, and different recipes keep a distance.
/// </summary>
[FrameOrder(2)]
public sealed class DishSteps : Component
{
    /// <summary>Size of each picture in units.</summary>
    private const float PictureSize = 0.34f;

    /// <summary>Scale at which a dish that rises from the tip of its bubble can be recognized.</summary>
    private const float Grown = 0.75f;

    [Authored] internal SceneObject m_Dish = null!;

    /// <summary>Orders are above the tip of their bubble, served dishes below.</summary>
    [Authored] internal Transform m_Tip = null!;

    [Authored] internal SceneObject m_Steps = null!;

    /// <summary>Strip for what is cooked at the second place.</summary>
    [Authored] internal Sprite m_Cooked = null!;

    /// <summary>Strip for what is added.</summary>
    [Authored] internal Sprite m_Added = null!;

    [Authored] internal SpriteRenderer m_First = null!;
    [Authored] internal SpriteRenderer m_Then = null!;

    /// <summary>Distance by which a recipe makes room for another one beside it.</summary>
    [Authored] internal float m_Aside;

    /// <summary>Recipes of all dishes in the bubble, from left to right.</summary>
    [Authored] internal DishSteps[] m_All = [];

    private Supply? m_Shown;
    private bool m_HasSteps;

    /// <summary>Station that makes several dishes of one ingredient and hands them out, or null.</summary>
    private GameEntity? m_Stock;

    private Transform Slot => m_Dish.Parent!.Transform;

    private bool NeedsSteps => m_HasSteps
        && (m_Stock is null || (StationUtils.IsOutOfStock(m_Stock) && !StationUtils.IsRefillStationRefilling(m_Stock)));

    protected override void LateFrame()
    {
        var supply = FindOrdered();
        if (supply is not null && supply != m_Shown)
            Fill(supply);
        var isShown = supply is not null && NeedsSteps && m_Dish.Transform.LocalScale.Y > Grown
            && TryPlace(supply);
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

    /// <summary>Returns the dish while it is visible in the bubble.</summary>
    internal Supply? FindOrdered() =>
        m_Dish.IsActive && Slot.LocalScale.X > 0 && Slot.Position.Y > m_Tip.Position.Y
        && GameEntityLink.GetLinkedEntity(m_Dish)
            is { hasSupply: true, hasRequest: true, request.requestState: RequestState.Pending } order
            ? order.supply.config
            : null;

    /// <summary>Returns a box around all recipes of the bubble in world space, or null while it shows none.</summary>
    internal Box? FindShownArea()
    {
        Box? area = null;
        foreach (var steps in m_All)
        {
            var picture = steps.m_Steps.GetComponent<SpriteRenderer>();
            if (!steps.m_Steps.IsActive || picture == null)
                continue;
            var strip = picture.Bounds;
            area = area is { } others
                ? new Box(Vector3.Min(others.Min, strip.Min), Vector3.Max(others.Max, strip.Max))
                : strip;
        }
        return area;
    }

    private static bool HasOtherRecipe(ReadOnlySpan<DishSteps> dishes, Supply supply)
    {
        foreach (var dish in dishes)
        {
            if (dish.NeedsSteps && dish.FindOrdered() is { } ordered && ordered != supply)
                return true;
        }
        return false;
    }

    /// <summary>Centres the recipe over equal neighbours.</summary>
    /// <returns>False when an earlier dish already has it.</returns>
    private bool TryPlace(Supply supply)
    {
        var first = 0;
        while (m_All[first].FindOrdered() != supply)
            first++;
        if (m_All[first] != this)
            return false;
        var last = first;
        while (last + 1 < m_All.Length && m_All[last + 1].FindOrdered() == supply)
            last++;
        var middle = (m_All[last].Slot.LocalPosition.X - Slot.LocalPosition.X) / 2;
        if (HasOtherRecipe(m_All.AsSpan(0, first), supply))
            middle += m_Aside;
        if (HasOtherRecipe(m_All.AsSpan(last + 1), supply))
            middle -= m_Aside;
        var place = m_Steps.Transform;
        place.LocalPosition = place.LocalPosition with { X = middle / Slot.LocalScale.X };
        return true;
    }

    private void Fill(Supply supply)
    {
        m_Shown = supply;
        m_HasSteps = false;
        if (SupplySteps.Find(supply) is not var (ingredient, station))
            return;
        m_HasSteps = true;
        m_Stock = StationUtils.FindRefilledWith(ingredient, Contexts.sharedInstance.game);
        m_Steps.GetComponent<SpriteRenderer>()!.Sprite = station.isLockPlayerWhileActive ? m_Cooked : m_Added;
        Show(m_First, SupplySteps.GetPicture(ingredient));
        SupplySteps.LoadPicture(station, picture =>
        {
            if (m_Shown == supply && m_Then != null)
                Show(m_Then, picture);
        });
    }
}
