/*
 * Shows one picture at its native size, scaled down where it is too high. Populate looks up the
 * picture of a dish at a given level and Show takes a finished one; both set the plate first and
 * then go through Fill.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays a dish or drink as it is served.</summary>
public sealed class NewItemSupplyView : Component
{
    /// <summary>Shown below food, not below drinks.</summary>
    [Authored] internal Image m_PlateSprite;

    [Authored] internal Image m_SupplySprite;

    /// <summary>Canvas units; 0 for no limit.</summary>
    [Authored] internal float m_MaxSupplyHeight;

    public void Populate(Supply supply, int level)
    {
        m_PlateSprite.SceneObject.IsActive = supply.supplyType == Supply.SupplyType.Food;
        var sprite = PlayerDataController.Instance.GetSupplySprite(supply.id, level);
        if (sprite == null)
        {
            DebugUtils.LogError(
                $"Expected supply {supply.id} configured a gameplay icon at level {level}. "
                + "Will not set the new item sprite, otherwise gameplay broke. KQZ-27530");
            return;
        }
        Fill(sprite);
    }

    /// <summary>Shows something that is not served, such as a station.</summary>
    public void Show(Sprite? picture)
    {
        m_PlateSprite.SceneObject.IsActive = false;
        if (picture != null)
            Fill(picture);
    }

    public void ScaleToFitSupply()
    {
        const float least = 0.01f;
        var height = m_SupplySprite.Transform.Size.Y;
        // A height of 250 with a limit of 100 gives 0.4, while a height of 80 stays at 1, as
        // pictures are not enlarged. Limits up to 0.01 count as none.
        var scale = m_MaxSupplyHeight > least && height > m_MaxSupplyHeight ? m_MaxSupplyHeight / height : 1;
        m_SupplySprite.Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    private void Fill(Sprite sprite)
    {
        m_SupplySprite.Sprite = sprite;
        // Has to come before the scaling, which reads the image's size.
        m_SupplySprite.TakeNativeSize();
        ScaleToFitSupply();
    }
}
