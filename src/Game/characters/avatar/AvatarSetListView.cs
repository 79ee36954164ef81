/*
 * Builds the scrolling list of avatar sets, one AvatarSetListItem row below the other. It runs
 * when the component is first enabled; afterwards the rows keep themselves current through their
 * own events.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class AvatarSetListView : Component
{
    [Authored] internal CanvasTransform m_ScrollViewContent;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal float topPadding = 10;
    [Authored] internal float leftPadding = 12;
    [Authored] internal float bottomPadding = 50;

    private bool m_IsInitialized;

    public void Populate()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var all = StaticConfigController.Instance.GetAllAvatarSets();
        var size = ((CanvasTransform)m_SlotPrefab.Transform).Size;
        m_ScrollViewContent.SetSize(Axis.Vertical, topPadding + bottomPadding + size.Y * all.Length);
        // Rows are placed by their centre, and y grows downwards in negative steps: with a padding
        // of 10 and a height of 100, they lie at -60, -160 and so on.
        var y = -topPadding - size.Y / 2;
        // One unobtainable item hides the whole set, because it could not be completed.
        foreach (var set in all.Where(set => set.avatarItems.TrueForAll(item => CanBeHad(item, now))))
        {
            var row = m_SlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
            row.Transform.LocalPosition = new Vector3(leftPadding + size.X / 2, y, 0);
            row.GetComponent<AvatarSetListItem>()!.SetData(set);
            y -= size.Y;
        }
    }

    protected override void Enabled()
    {
        if (m_IsInitialized)
            return;
        Populate();
        m_IsInitialized = true;
    }

    /// <summary>
    /// Ownership is tested first, so an owned item counts even when it is hidden from others or
    /// expired.
    /// </summary>
    private static bool CanBeHad(AvatarItem item, DateTime now) =>
        AvatarDataUtils.IsAvatarItemOwned(item.id)
        || !item.hideIfNotOwned && !AvatarDataUtils.IsAvatarItemExpired(item, now);
}
